import { fmtDT } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Line } from '@/features/users/Line';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { registerNative } from '@/shell/nav/notifications';
import { readAccount, type SessionRow } from './records';
import { askAccount, type OwnAccount } from './requests';

type Ended = { sessions?: SessionRow[]; n?: number };

/** Where the user is signed in. */
export function SessionsPanel({ account: { data, change, tell } }: { account: OwnAccount }) {
  const end = (action: string, body: object) =>
    change(
      () => askAccount<Ended>(action, body),
      (data, { sessions }) => readAccount({ ...data, sessions }),
    );

  async function endOne({ kind, id }: SessionRow) {
    await end('session_end', { kind, id });
    tell(wt('acc.ses_ended'));
  }

  async function endOthers() {
    const title = wt('acc.logout_all');
    if (!(await confirm(title, wt('acc.logout_all_q'), title))) return;
    const reply = await end('logout_all', {});
    tell(wt('acc.logout_all_done', { n: reply?.n }));
    registerNative(false);
  }

  return (
    <Panel title={wt('acc.sessions')} lead={wt('acc.sessions_hint')} bodyStyle={{ paddingTop: 0 }}>
      {data.sessions.map(session => {
        const { kind, id, device, me, since, seen, ip } = session;
        return (
          <Line
            key={`${kind} ${id}`}
            title={device}
            tag={
              <Row>
                {me && <Tag tone="done" text={wt('acc.this_device')} />}
                {kind === 'app' && <Tag text={wt('acc.app')} />}
              </Row>
            }
            lines={[dotted(wt('acc.ses_since', { d: fmtDT(since) }), wt('acc.ses_seen', { d: fmtDT(seen) }), ip)]}
          >
            {!me && (
              <Button
                sm
                title={wt('acc.ses_end')}
                a11y={`${wt('acc.ses_end')}: ${device}`}
                onPress={() => endOne(session)}
              />
            )}
          </Line>
        );
      })}
      {!data.sessions.length && <EmptyList none={wt('acc.ses_none')} noMatch={null} done={null} />}
      <Button title={wt('acc.logout_all')} onPress={endOthers} style={{ alignSelf: 'flex-start' }} />
    </Panel>
  );
}
