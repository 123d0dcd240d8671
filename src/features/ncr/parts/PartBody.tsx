import { StyleSheet, View } from 'react-native';
import { attempt } from '@/core/attempt';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { partState, stageName } from '../model/parts';
import type { NcrPartsProps } from '../pieces';
import type { NcrPartPhoto } from '../records';
import { Heading } from '../sheet/Heading';
import { CardNote } from './CardNote';
import { CardReview } from './CardReview';
import { AddPartPhotos, PartPhotos } from './PartPhotos';
import { rightsOn } from './rules';
import { type PartProps, usePart } from './usePart';

const captionOf = ({ rj, k, at }: NcrPartPhoto) => dotted(rj ? wt('ncr.ph_rj') : k && wt('ncr.ph_k'), fmtD(at));

/** What belongs to a part, and what can be done with it. */
export function PartBody({ record, part, actions, openLink }: PartProps & Pick<NcrPartsProps, 'openLink'>) {
  const work = usePart({ record, part, actions });
  const may = rightsOn(record);
  const { multi, project_id } = record;
  const { photos, kind, uid } = part;
  if (!multi) return null;

  const side = (ph: 'b' | 'a', title: string) => {
    const own = photos.filter(photo => photo.ph === ph);
    const text = dotted(wt('ncr.photo_add'), title);
    return (
      <>
        <Heading>{`${title} (${own.length})`}</Heading>
        {own.length ? (
          <PartPhotos photos={own} caption={captionOf} />
        ) : (
          <TrText style={WT.note}>{wt('ncr.ph_none')}</TrText>
        )}
        {may.work && <AddPartPhotos work={work} side={ph} {...(ph === 'b' ? { library: text } : { camera: text })} />}
      </>
    );
  };
  return (
    <View style={styles.body}>
      {may.work && partState(part, multi) !== 'ok' && (
        <Select
          label={wt('ncr.p_stage')}
          value={part.stage}
          options={multi.stages.map((stage, i) => [i, stageName(stage)] as const)}
          onChange={stage => attempt(work.setStage(stage))}
        />
      )}
      {side('b', wt('ncr.ph_before'))}
      {side('a', wt('ncr.ph_after'))}
      {may.edit && photos.length > 0 && (
        <Row>
          {photos.map(photo => (
            <Button
              key={photo.id}
              sm
              kind="ghost"
              title={dotted(wt(photo.ph === 'b' ? 'ncr.ph_to_a' : 'ncr.ph_to_b'), fmtD(photo.at))}
              onPress={() => work.refile(photo)}
            />
          ))}
        </Row>
      )}
      <CardNote note={part.note} mayWrite={may.work} work={work} />
      {may.check && <CardReview isAccepted={partState(part, multi) === 'ok'} work={work} />}
      <Button
        kind="ghost"
        icon="ext"
        title={wt('ncr.part_page')}
        onPress={() => openLink(`/part.php?pid=${project_id}&kind=${kind}&id=${encodeURIComponent(uid)}`)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10, padding: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
