import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { LANGS, type Lang } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { postFiles } from '@/shared/forms/postFiles';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { MailFrame } from './MailFrame';
import { MailLog } from './MailLog';
import { MailStatus } from './MailStatus';
import { Recipients } from './Recipients';
import { type MailKind, type MailPreviewData, readMailPreview, type TestReply } from './records';
import { TestMail } from './TestMail';

const PATH = '/mail_preview.php?json=1';

/** The platform's automatic mails: whether and when they go out, to whom, and what they say. */
export default function MailPreview() {
  const { params } = useRoute();
  const [kind, setKind] = useState<MailKind>(params.k === 'cert' ? 'cert' : 'weekly');
  // Without a choice the server takes its own.
  const [lang, setLang] = useState<Lang | undefined>(() => LANGS.find(([code]) => code === params.lang)?.[0]);
  const [typed, setTyped] = useState<string>();
  const dict = useWebDict('mrep.');
  const query = useData(
    () => api(`${PATH}&k=${kind}${lang ? `&lang=${lang}` : ''}`).then(readMailPreview),
    [kind, lang],
    {
      focus: true,
    },
  );

  /** Of the mail that shows, which may not be the one chosen last. */
  async function sendTest(shown: MailPreviewData, to: string) {
    const { kind: k, lang } = shown;
    const { ok, msg } = await postFiles<TestReply>(`${PATH}&k=${k}&lang=${lang}`, { act: 'test', k, lang, to });
    if (!ok) throw new Error(msg);
    say(msg);
    query.refresh();
  }

  return (
    <DataPage
      q={query}
      dict={dict}
      head={<PageHead title={wt('mrep.pv_title') || ' '} sub={query.data ? wt('mrep.pv_lead') : ''} />}
    >
      {preview => (
        <>
          {preview.flash && <AlertBox title={preview.flash[1]} />}
          <View style={styles.choices}>
            <SegTabs
              value={preview.kind}
              options={[
                ['weekly', wt('mrep.pv_weekly')],
                ['cert', wt('mrep.pv_cert')],
              ]}
              onChange={setKind}
            />
            <SegTabs
              value={preview.lang}
              options={LANGS.map(([code]) => [code, code.toUpperCase()] as const)}
              onChange={setLang}
            />
          </View>
          <Panel flush>
            <MailStatus preview={preview} />
            <Recipients preview={preview} />
            <TestMail
              isEnabled={preview.enabled}
              to={typed ?? preview.def_to}
              onEdit={setTyped}
              onSend={to => sendTest(preview, to)}
            />
            <MailLog log={preview.log} />
          </Panel>
          <MailFrame subject={preview.subject} raw={preview.raw} />
        </>
      )}
    </DataPage>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
