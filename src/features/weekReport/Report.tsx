import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { oneByOne } from '@/core/oneByOne';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { useFlash, useFleetingText } from '@/kit/useFlash';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { openChosen } from '@/shell/links/openHref';
import { Err } from '@/ui/Err';
import { Gate } from '@/ui/Gate';
import { AutoSend } from './AutoSend';
import { Choices } from './Choices';
import { NcrPick } from './NcrPick';
import type { AutoSendPlan, ProgressReportData, ReportKind, ReportSignature, ReportWeek } from './records';
import { SendLog } from './SendLog';
import { Signatures } from './Signatures';
import { langName, reportPage, reportWeekText, storedTexts, textSaves } from './shown';
import { useChoices } from './useChoices';
import type { useReport, WeekReport } from './useReport';
import { WeekTexts } from './WeekTexts';

const NO_SIGN: ReportSignature = { our_co: '', our_name: '', cl_co: '', cl_name: '' };
const NO_PLAN: AutoSendPlan = { on: false, day: 5, time: '16:00', to: [], lang: '' };

const signOf = ({ sign }: ProgressReportData) => sign ?? NO_SIGN;
const planOf = ({ auto }: ProgressReportData) => auto ?? NO_PLAN;

type Props = {
  pid: number;
  /** While the report of another week or kind is on its way, the last one. */
  report: WeekReport;
  query: ReturnType<typeof useReport>;
  chosenKind: ReportKind;
  week: ReportWeek;
  onKind: (kind: ReportKind) => void;
  onWeek: (week: ReportWeek) => void;
};

export function Report({ pid, report, query, chosenKind, week, onKind, onWeek }: Props) {
  const { can, ncr_pick } = report;
  const { isCurrent, send } = query;
  const kind = can.int ? chosenKind : 'ext';
  const isExternal = kind === 'ext';
  const { lang, secs, chooseLang, chooseSections } = useChoices(pid, kind, report.customer.lang || 'de');
  const texts = useDraft(`report ${pid} ${report.yr}-${report.kw}`, storedTexts(report));
  const sign = useDraft(`report signature ${pid}`, signOf(report), { question: null });
  const plan = useDraft(`report plan ${pid}`, planOf(report));
  const signInTurn = useRef(oneByOne()).current;
  const [doneLine, tell] = useFlash();
  const [failure, tellFailure] = useFleetingText(3500);

  async function saveTexts() {
    const { yr, kw } = report;
    await texts.saveOver({
      look: query.look,
      read: storedTexts,
      async send(_, changes, now) {
        let reply: object | undefined;
        for (const text of textSaves(changes, now, lang)) reply = await send('save_week', { yr, kw, ...text });
        return reply;
      },
    });
    tell(wt('ir.txt_saved'));
  }

  async function resetSummary() {
    const sum = `sum ${lang}` as const;
    if (texts.values[sum] && !(await confirm(t('Sizin girdikleriniz atılsın mı?')))) return;
    const reset = () =>
      asSeen({
        shown: report,
        look: query.look,
        read: now => ({ sum: now.texts.sum[lang] ?? '' }),
        wanted: { sum: '' },
        send: () => send('save_week', { ...week, lang, sum: '' }),
      });
    await texts.save(reset, [sum]);
  }

  async function pickNcr(key: string, isOn: boolean) {
    await send('ncr_pick', { key, on: isOn ? 1 : 0 });
    tell(wt('ir.ncr_saved'));
  }

  async function saveSign() {
    if (!sign.isDirty) return;
    // The next field may be left while the last one is on its way.
    await signInTurn(() =>
      sign.saveOver({ look: query.look, read: signOf, send: signature => send('sign_save', signature) }),
    );
    tell(wt('ir.sign_saved'));
  }

  async function savePlan() {
    await plan.saveOver({
      look: query.look,
      read: planOf,
      send: ({ on, day, time, lang, to }) => send('auto_save', { on, day, time, lang, to }),
    });
    tell(wt('ir.auto_saved'));
  }

  /** The platform prints and sends what it has. False when the user would rather not save what he has typed. */
  async function saveFirst() {
    await saveSign();
    if (!texts.isDirty) return true;
    if (!(await confirm(t('Kaydedilmemiş değişiklik var.'), '', wt('ir.save_txt')))) return false;
    await saveTexts();
    return true;
  }

  async function openPage(job: 'pdf' | 'mail' | 'sendnow', to?: string[]) {
    await openChosen(reportPage({ pid, week, kind, lang, secs }, job, to));
  }

  const print = async (job: 'pdf' | 'mail') => {
    if (await saveFirst()) await openPage(job);
  };

  /** For deeds without a button that would tell of their failure. */
  const orTell = (deed: Promise<void>) => void deed.catch(error => tellFailure(messageOf(error)));

  const buttons = (
    <View style={styles.buttons}>
      {isExternal && can.send && <Button disabled={!isCurrent} title={wt('ir.send')} onPress={() => print('mail')} />}
      <PdfButton disabled={!isCurrent} kind="pri" onPress={() => print('pdf')} />
    </View>
  );
  return (
    <Page
      refreshing={query.refreshing}
      onRefresh={query.refresh}
      // The page is long: here it is in view, whatever was done.
      footer={failure ? <Err text={failure} /> : doneLine}
    >
      <PageHead title={wt('ir.title')} right={buttons} sub={wt('ir.lead')} />
      <View style={styles.panels}>
        <Panel bodyStyle={styles.column}>
          <Choices
            report={report}
            kind={kind}
            week={week}
            lang={lang}
            secs={secs}
            onKind={onKind}
            onWeek={onWeek}
            onLang={chooseLang}
            onSecs={chooseSections}
          />
          {isExternal && secs.includes('ncr') && ncr_pick.length > 0 && (
            <NcrPick entries={ncr_pick} canWrite={can.write} onPick={(key, isOn) => orTell(pickNcr(key, isOn))} />
          )}
          {secs.includes('sign') && report.sign && (
            <Signatures report={report} kind={kind} draft={sign} onLeave={() => orTell(saveSign())} />
          )}
          <Gate q={{ ...query, data: isCurrent ? report : null, err: isCurrent ? '' : query.err }}>
            {() => (
              <WeekTexts
                pid={pid}
                report={report}
                lang={lang}
                draft={texts}
                onReset={() => orTell(resetSummary())}
                onSave={saveTexts}
              />
            )}
          </Gate>
        </Panel>
        {isExternal && !can.send && <NoteBox>{wt('ir.send_no')}</NoteBox>}
        {isExternal && can.send && (
          <AutoSend
            report={report}
            draft={plan}
            what={`${reportWeekText(week)} · ${langName(lang)}`}
            isReady={isCurrent}
            onSave={savePlan}
            beforeSend={saveFirst}
            onSend={to => openPage('sendnow', to)}
            tell={tellFailure}
          />
        )}
        <SendLog log={report.log} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  panels: { gap: 12 },
  column: { gap: 16 },
});
