import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { AlertBox } from '@/kit/notices';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { MoreLink } from '@/shell/links/MoreLink';
import { Photo } from '@/ui/Photo';
import { TrText } from '@/ui/TrText';
import type { ProgressReportData, ReportLang } from './records';
import { toggled } from './sections';
import { langName, storedTexts, type WeekTexts as Texts } from './shown';

type Props = {
  pid: number;
  report: ProgressReportData;
  lang: ReportLang;
  draft: Draft<Texts>;
  onReset: () => void;
  onSave: () => Promise<void>;
};

/** What is written and shown of the week. */
export function WeekTexts({ pid, report, lang, draft, onReset, onSave }: Props) {
  const { can, texts, auto_sum, kpi, photos } = report;
  const { values, edit } = draft;
  const text = { multiline: true, maxLength: 4000, editable: can.write };
  const [sum, next] = [`sum ${lang}`, `next ${lang}`] as const;
  const isOutdated = texts.stale?.[lang] && values[sum] === storedTexts(report)[sum];

  return (
    <>
      {kpi.fc_diff && <AlertBox>{wt('ir.fc_diff', { f: fmtD(kpi.fc), c: fmtD(kpi.end_conf) })}</AlertBox>}
      {/* A field of its own for each text: what the keyboard still holds, or undoes, stays in its language. */}
      <DraftText
        key={sum}
        draft={draft}
        name={sum}
        {...text}
        label={`${wt('ir.sum')} · ${langName(lang)}`}
        hint={wt('ir.sum_h')}
        inputStyle={styles.summary}
      />
      {isOutdated && <AlertBox>{wt('ir.sum_stale')}</AlertBox>}
      {can.write && values[sum] !== (auto_sum[lang] ?? '') && <MoreLink title={wt('ir.sum_reset')} onPress={onReset} />}
      <DraftText
        key={next}
        draft={draft}
        name={next}
        {...text}
        label={wt('ir.next')}
        hint={wt('ir.next_h')}
        placeholder={wt('ir.next_ph')}
        inputStyle={styles.outlook}
      />
      <Field label={wt('ir.photos')} hint={wt('ir.photos_h')} />
      {photos.length === 0 && <TrText style={WT.text}>{wt('ir.photos_none')}</TrText>}
      <View style={styles.photos}>
        {photos.map(({ id, d }) => {
          const isIn = !values.phx.includes(id);
          const address = photoUrl(`/api/progrep.php?a=photo&pid=${pid}&id=${encodeURIComponent(id)}`);
          return (
            <View key={id} style={styles.photo}>
              <View style={!isIn && styles.leftOut}>
                <Photo uri={address} w={100} h={75} />
              </View>
              <Check
                label={fmtD(d)}
                value={isIn}
                disabled={!can.write}
                onChange={takes => edit({ phx: toggled(values.phx, id, !takes) })}
              />
            </View>
          );
        })}
      </View>
      {can.write && <Button title={wt('ir.save_txt')} onPress={onSave} />}
    </>
  );
}

const styles = StyleSheet.create({
  summary: { minHeight: 140 },
  outlook: { minHeight: 100 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  photo: { minWidth: 100 },
  leftOut: { opacity: 0.45 },
});
