import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import {
  type ProgressReportData,
  REPORT_LANGS,
  type ReportKind,
  type ReportLang,
  type ReportSection,
  type ReportWeek,
} from './records';
import { offeredSections, toggled } from './sections';
import { langName, reportWeekText } from './shown';

type Props = {
  report: ProgressReportData;
  kind: ReportKind;
  week: ReportWeek;
  lang: ReportLang;
  secs: ReportSection[];
  onKind: (kind: ReportKind) => void;
  onWeek: (week: ReportWeek) => void;
  onLang: (lang: ReportLang) => void;
  onSecs: (secs: ReportSection[]) => void;
};

const weekValue = ({ yr, kw }: ReportWeek) => `${yr}-${kw}`;

/** Which report it is: its kind, week and language, and what stands in it. */
export function Choices({ report, kind, week, lang, secs, onKind, onWeek, onLang, onSecs }: Props) {
  function chooseWeek(value: string) {
    const chosen = report.weeks.find(each => weekValue(each) === value);
    if (chosen) onWeek({ yr: chosen.yr, kw: chosen.kw });
  }

  return (
    <>
      <Field label={wt('ir.kind')} hint={wt(kind === 'int' ? 'ir.k_int_h' : 'ir.k_ext_h')}>
        {report.can.int ? (
          <SegTabs
            full
            options={[
              ['ext', wt('ir.k_ext')],
              ['int', wt('ir.k_int')],
            ]}
            value={kind}
            onChange={onKind}
          />
        ) : (
          <TrText style={WT.bodyB}>{wt('ir.k_ext')}</TrText>
        )}
      </Field>
      <Select
        label={wt('ir.week')}
        value={weekValue(week)}
        options={report.weeks.map(each => [weekValue(each), reportWeekText(each)])}
        onChange={chooseWeek}
      />
      <Field label={wt('ir.lang')}>
        <SegTabs full options={REPORT_LANGS.map(each => [each, langName(each)])} value={lang} onChange={onLang} />
      </Field>
      <Field label={wt('ir.secs')}>
        <View style={styles.sections}>
          {offeredSections(report, kind).map(key => (
            <View key={key} style={styles.section}>
              <Check
                label={wt(`ir.s.${key}`)}
                value={secs.includes(key)}
                onChange={isOn => onSecs(toggled(secs, key, isOn))}
              />
            </View>
          ))}
        </View>
      </Field>
    </>
  );
}

const styles = StyleSheet.create({
  sections: { flexDirection: 'row', flexWrap: 'wrap' },
  // Two to a row, or one where letters are large.
  section: { flexGrow: 1, flexBasis: '50%', minWidth: 135 * letterScale(), paddingRight: 10 },
});
