import { StyleSheet, View } from 'react-native';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Field, TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DataPhotos } from '@/shared/forms/DataPhotos';
import { pickDataUrls } from '@/shared/forms/dataUrls';
import { Labour, type LinesProps, Material } from './ClaimLines';
import { MOST_PHOTOS, waitingText } from './form';
import type { ClaimProject } from './records';

type Props = LinesProps & {
  project: ClaimProject;
  photos: string[];
  onPhotos: (change: (photos: string[]) => string[]) => void;
  /** It is being saved: a photo would come too late. */
  isBusy: boolean;
};

/** The claim itself. */
export function ClaimStep(props: Props) {
  const { values, edit, text, photos, onPhotos, isBusy } = props;

  async function pick() {
    const picked = await pickDataUrls(false, MOST_PHOTOS - photos.length);
    onPhotos(now => [...now, ...picked].slice(0, MOST_PHOTOS));
  }

  return (
    <>
      <Info {...props} />
      <Labour {...props} />
      <Material {...props} />
      <Panel title={text('signature')} bodyStyle={styles.body}>
        <Row>
          <TextField
            style={half}
            label={text('preparer')}
            value={values.contractorName}
            onChangeText={contractorName => edit({ contractorName })}
          />
          <TextField
            style={half}
            label={text('preparerPosition')}
            placeholder={text('preparerHint')}
            value={values.contractorPosition}
            onChangeText={contractorPosition => edit({ contractorPosition })}
          />
        </Row>
        <Field label={text('photos')}>
          <View style={isBusy && styles.resting}>
            <DataPhotos
              list={photos}
              max={MOST_PHOTOS}
              onAdd={pick}
              onRemove={place => onPhotos(now => now.filter((_, i) => i !== place))}
            />
          </View>
        </Field>
      </Panel>
    </>
  );
}

function Info({ values, edit, text, project }: Props) {
  const isWaiting = values.claimType === 'waitingTime';
  return (
    <Panel title={text('info')} bodyStyle={styles.body}>
      <FactList>
        <Fact label={text('customer')} value={project.client} />
        <Fact half label={text('project')} value={project.name} />
        <Fact half label={text('projectNo')} value={project.number} />
      </FactList>
      <TextField
        label={text('contractNo')}
        placeholder={text('optional')}
        value={values.contractNo}
        onChangeText={contractNo => edit({ contractNo })}
      />
      <Row>
        <TextField
          style={half}
          label={text('claimNo')}
          placeholder="NT-001"
          value={values.claimNo}
          onChangeText={claimNo => edit({ claimNo })}
        />
        <DateField
          {...EVER}
          style={half}
          label={text('date')}
          value={values.claimDate}
          onChange={claimDate => edit({ claimDate })}
        />
      </Row>
      <Field label={text('type')}>
        <SegTabs
          full
          value={values.claimType}
          options={[
            ['extraWork', text('extraWork')],
            ['waitingTime', text('waiting')],
          ]}
          onChange={claimType => edit({ claimType })}
        />
      </Field>
      <Field label={text('impact')}>
        <SegTabs
          full
          value={values.endDate}
          options={[
            ['no', text('no')],
            ['yes', text('yes')],
          ]}
          onChange={endDate => edit({ endDate })}
        />
      </Field>
      {isWaiting && (
        <Row>
          <TimeField
            style={half}
            label={text('start')}
            placeholder="08:00"
            value={values.timeFrom}
            onChange={timeFrom => edit({ timeFrom })}
          />
          <TimeField
            style={half}
            label={text('end')}
            placeholder="12:30"
            value={values.timeTo}
            onChange={timeTo => edit({ timeTo })}
          />
          <Fact label={text('duration')} value={waitingText(values, text)} />
        </Row>
      )}
      <TextField
        multiline
        label={text('description')}
        placeholder={text('descriptionHint')}
        value={values.description}
        onChangeText={description => edit({ description })}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  resting: { opacity: 0.5, pointerEvents: 'none' },
});
