import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import type { Option } from '@/kit/choices';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { DETAIL_TEXTS, EXECUTION_CLASSES } from './DetailsSheet';
import { DocumentChoice } from './document/DocumentChoice';
import type { DossierForm } from './model/cover';
import { DOSSIER_META } from './records';

/** With the number of characters that each may have. */
const COVER_TEXTS = [
  ['docno', 60],
  ['rev', 10],
  ['prep', 120],
  ['appr', 120],
] as const;

type Props = {
  draft: Draft<DossierForm>;
  scopes: readonly Option[];
  onDetails: () => void;
  /** Missing for who may only read. */
  onSave?: () => Promise<unknown>;
};

/** What stands on the first page, and the two most asked-for details. */
export function CoverPanel({ draft, scopes, onDetails, onSave }: Props) {
  const { values, newer, edit } = draft;
  const note = newerNotes(draft);
  const isNewerInside = DETAIL_TEXTS.some(name => name !== 'qd_wpk' && name in newer);
  return (
    <Panel title={wt('kp.qd_cover')} bodyStyle={styles.column}>
      <DocumentChoice cover={values} scopes={scopes} disabled={!onSave} onChange={edit} />
      {note('scope', chosen => scopes.find(([scope]) => scope === chosen)?.[1])}
      {note('lang', lang => lang.toUpperCase())}
      {COVER_TEXTS.map(([name, maxLength]) => (
        <DraftText
          key={name}
          draft={draft}
          name={name}
          label={wt(`kp.qd_${name}`)}
          maxLength={maxLength}
          editable={!!onSave}
        />
      ))}
      <TrText accessibilityRole="header" style={[WT.h3, styles.heading]}>
        {wt('kp.qd_conf')}
      </TrText>
      <CompactSelect
        label={wt('kp.qd_exc')}
        value={values.qd_exc}
        options={EXECUTION_CLASSES}
        disabled={!onSave}
        onChange={qd_exc => edit({ qd_exc })}
      />
      {note('qd_exc')}
      <DraftText
        draft={draft}
        name="qd_wpk"
        label={wt('kp.qd_wpk')}
        maxLength={DOSSIER_META.qd_wpk}
        editable={!!onSave}
      />
      <TrText style={WT.note}>{wt('kp.qd_more')}</TrText>
      {isNewerInside && <AlertBox>{t('Bu arada başkası kaydetti')}</AlertBox>}
      <Button icon="list" title={wt('kp.qd_more_l')} onPress={onDetails} style={styles.button} />
      {onSave && <Button icon="check" title={wt('common.save')} onPress={onSave} />}
    </Panel>
  );
}

const styles = StyleSheet.create({
  column: { gap: 14 },
  heading: { marginTop: 8 },
  button: { alignSelf: 'flex-start' },
});
