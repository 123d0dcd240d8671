import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { store } from '@/core/deviceStore';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useFleetingText } from '@/shared/forms/entry/useFlash';
import { useFlash } from '@/shared/lists';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { NoteBox } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { openSite } from '@/shell/links/openHref';
import { Err } from '@/ui/Err';
import { Gate } from '@/ui/Gate';
import { AutoSend } from './AutoSend';
import { Choices } from './Choices';
import { hasDrafts, only, reportKey, useDrafts } from './drafts';
import { NcrPick } from './NcrPick';
import {
  type AutoSendPlan,
  type ProgressReportData,
  REPORT_LANGS,
  type ReportKind,
  type ReportLang,
  type ReportWeek,
} from './records';
import { SendLog } from './SendLog';
import { Signatures } from './Signatures';
import { REPORT_SECTION_DEFAULTS, type ReportSection, storedSections } from './sections';
import { langName, reportPage, shownTexts, textSaves, weekText } from './shown';
import type { useReport } from './useReport';
import { WeekTexts } from './WeekTexts';

const SECTIONS = 'tavik_ir_secs';
const langKey = (pid: number) => `tavik_ir_lang_${pid}`;

type Props = {
  pid: number;
  /** While the report of another week or kind is on its way, the last one. */
  D: ProgressReportData;
  query: ReturnType<typeof useReport>;
  chosenKind: ReportKind;
  week: ReportWeek;
  onKind: (kind: ReportKind) => void;
  onWeek: (week: ReportWeek) => void;
};

export function Report({ pid, D, query, chosenKind, week, onKind, onWeek }: Props) {
  const [chosenLang, setLang] = useState(() => REPORT_LANGS.find(each => each === store.getNow(langKey(pid))));
  const [sections, setSections] = useState(() => storedSections(store.getNow(SECTIONS)));
  const { drafts, latest, edit, drop } = useDrafts(pid);
  const [doneLine, tell] = useFlash();
  const [failure, tellFailure] = useFleetingText(3500);

  const { can, ncr_pick = [] } = D;
  const { isCurrent, send } = query;
  const kind = can.int ? chosenKind : 'ext';
  const isExternal = kind === 'ext';
  const report = reportKey(week, kind);
  const lang = chosenLang ?? (D.customer.lang || 'de');
  const secs = sections[kind] ?? REPORT_SECTION_DEFAULTS[kind];
  const sign = drafts.sign ?? D.sign;

  function chooseLang(next: ReportLang) {
    setLang(next);
    store.set(langKey(pid), next);
  }

  function chooseSections(next: ReportSection[]) {
    const choice = { ...sections, [kind]: next };
    setSections(choice);
    store.set(SECTIONS, JSON.stringify(choice));
  }

  async function saveTexts() {
    for (const { body, sent } of textSaves(D, latest(), week, kind, lang)) {
      await send('save_week', body);
      drop(sent);
    }
    tell(wt('ir.txt_saved'));
  }

  async function resetSummary() {
    if (shownTexts(D, drafts, report, lang).sum && !(await confirm(t('Sizin girdikleriniz atılsın mı?')))) return;
    const typed = only(latest(), [`sum ${report} ${lang}`]);
    await send('save_week', { ...week, lang, sum: '' });
    drop(typed);
  }

  async function pickNcr(key: string, isOn: boolean) {
    await send('ncr_pick', { key, on: isOn ? 1 : 0 });
    tell(wt('ir.ncr_saved'));
  }

  async function saveSign() {
    const { sign } = latest();
    if (!sign) return;
    await send('sign_save', sign);
    drop({ sign });
    tell(wt('ir.sign_saved'));
  }

  async function savePlan(auto: AutoSendPlan) {
    const { on, day, time, lang, to } = auto;
    await send('auto_save', { on, day, time, lang, to });
    drop({ auto });
    tell(wt('ir.auto_saved'));
  }

  /** The platform prints and sends what it has, so everything typed goes there first. */
  async function saveAll() {
    await saveSign();
    if (hasDrafts(latest(), report)) await saveTexts();
  }

  async function openPage(job: 'pdf' | 'mail' | 'sendnow', to?: string[]) {
    await openSite(reportPage({ pid, week, kind, lang, secs }, job, to));
  }

  const print = (job: 'pdf' | 'mail') => saveAll().then(() => openPage(job));

  /** For deeds without a button that would tell of their failure. */
  const orTell = (deed: Promise<void>) => void deed.catch(error => tellFailure(messageOf(error)));

  const buttons = (
    <View style={styles.buttons}>
      {isExternal && can.send && (
        <Button wrap disabled={!isCurrent} title={wt('ir.send')} onPress={() => print('mail')} />
      )}
      <Button wrap disabled={!isCurrent} kind="pri" icon="list" title={wt('ir.pdf')} onPress={() => print('pdf')} />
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
            D={D}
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
          {secs.includes('sign') && sign && (
            <Signatures
              D={D}
              kind={kind}
              sign={sign}
              onEdit={next => edit('sign', next)}
              onLeave={() => orTell(saveSign())}
            />
          )}
          <Gate q={{ ...query, data: isCurrent ? D : null, err: isCurrent ? '' : query.err }}>
            {() => (
              <WeekTexts
                pid={pid}
                D={D}
                report={report}
                lang={lang}
                drafts={drafts}
                onEdit={edit}
                onReset={() => orTell(resetSummary())}
                onSave={saveTexts}
              />
            )}
          </Gate>
        </Panel>
        {isExternal && !can.send && <NoteBox>{wt('ir.send_no')}</NoteBox>}
        {isExternal && can.send && (
          <AutoSend
            D={D}
            plan={drafts.auto ?? D.auto}
            what={`${weekText(week)} · ${langName(lang)}`}
            isReady={isCurrent}
            onEdit={auto => edit('auto', auto)}
            onSave={savePlan}
            beforeSend={saveAll}
            onSend={to => openPage('sendnow', to)}
            tell={tellFailure}
          />
        )}
        <SendLog log={D.log} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  panels: { gap: 12 },
  column: { gap: 16 },
});
