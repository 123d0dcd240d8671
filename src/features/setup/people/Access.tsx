import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { History } from '@/kit/History';
import { Panel } from '@/kit/Panel';
import { apart, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { useBusyPress } from '@/ui/useBusyPress';
import { refreshMenus } from '../base/menus';
import { loadSetup, saveSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { AccessSheet, type NewAccess } from './AccessSheet';
import { readAccess, type SetupAccessList, type SetupAccessRow } from './records';
import { linesOf } from './rules';

/** Who may open a project, and who may change its setup. */
export default function Access() {
  const { pid } = useHere();
  const { me } = useSession();
  const query = useData(() => loadSetup<SetupAccessList>(pid, 'access').then(readAccess), [pid], {
    focus: true,
    offline: `access|${pid}`,
  });
  const [adding, openSheet, closeSheet] = usePageSheet(`access ${pid}`);
  const [news, tell] = useNews();

  async function send(action: string, body: object, done = wt('kur.saved')) {
    const reply = await query.change(() => saveSetup<SetupAccessList>(pid, action, body).then(readAccess), 'reply');
    tell(done);
    return reply;
  }

  /** A colleague may have let him in meanwhile, to do more. */
  async function add(rows: SetupAccessRow[], body: NewAccess) {
    const reply = await asSeen({
      shown: { rows } as SetupAccessList,
      look: query.look,
      read: now => ({ edit: now.rows.find(({ user_id }) => user_id === body.uid)?.edit }),
      wanted: { edit: body.edit },
      send: () => send('access_add', body, wt('kur.acc.added')),
    });
    if (reply === null) tell(wt('kur.acc.added'));
    return reply;
  }

  const isMe = ({ user_id }: SetupAccessRow) => String(user_id) === String(me?.user.id);

  /** Somebody may answer for the project by now: who takes him out has read that. */
  async function act(row: SetupAccessRow, level: string, action: string, body: object = {}, done?: string) {
    await decide({
      shown: { rows: [row] } as SetupAccessList,
      look: query.look,
      find: ({ rows }) => rows.find(({ user_id }) => user_id === row.user_id),
      wanted: level ? { edit: level === 'w' } : null,
      send: () => send(action, { uid: row.user_id, ...body }, done),
    });
    // What he sees of the project in his own menu.
    if (isMe(row)) refreshMenus(pid);
  }

  async function remove(row: SetupAccessRow) {
    const { name: n, resp, team } = row;
    const question = isMe(row) ? 'del_self' : resp.length || team ? 'del_q_resp' : 'del_q';
    const title = wt('kur.acc.remove');
    if (!(await confirm(title, wt(`kur.acc.${question}`, { n }), title, true))) return;
    await act(row, '', 'access_del', {}, wt('kur.resp.removed'));
  }

  return (
    <>
      <SetupPage pid={pid} step="access" q={query} texts={['role.']}>
        {({ rows, all, log, w }) => (
          <>
            <TrText style={WT.note}>{wt('kur.acc.hint')}</TrText>
            {w ? (
              <Button kind="pri" icon="plus" title={wt('kur.acc.add')} onPress={() => openSheet({})} />
            ) : (
              <TrText style={WT.note}>{wt('kur.acc.ro')}</TrText>
            )}
            <Panel>
              {!rows.length && <EmptyList none={wt('kur.acc.none')} noMatch={null} done={null} />}
              {rows.map((row, i) => (
                <AccessRow
                  key={row.user_id}
                  row={row}
                  mayEdit={w}
                  style={i > 0 && styles.line}
                  onLevel={level => act(row, level, 'access_set', { edit: level === 'w' })}
                  onRemove={() => remove(row)}
                />
              ))}
              {all.length > 0 && (
                <TrText style={[WT.cap, styles.row]}>{wt('kur.acc.all', { n: all.join(', ') })}</TrText>
              )}
            </Panel>
            <Panel title={wt('kur.acc.log')}>
              <History lines={linesOf(log, 'access')} first={10} empty={wt('kur.resp.log_none')} />
            </Panel>
            {adding && (
              <AccessSheet
                pid={pid}
                known={rows.map(({ user_id }) => user_id)}
                levels={levels()}
                onAdd={body => add(rows, body)}
                onClose={closeSheet}
              />
            )}
          </>
        )}
      </SetupPage>
      {news}
    </>
  );
}

type RowProps = {
  row: SetupAccessRow;
  mayEdit: boolean;
  onLevel: (level: string) => Promise<unknown>;
  onRemove: () => Promise<unknown>;
  style: StyleProp<ViewStyle>;
};

function AccessRow({ row, mayEdit, onLevel, onRemove, style }: RowProps) {
  const level = levelOf(row);
  const { isBusy, press: change } = useBusyPress(() => onLevel(level === 'w' ? 'r' : 'w'));
  return (
    <View style={[styles.row, style]}>
      <View>
        <TrText style={WT.bodyB}>{row.name}</TrText>
        <TrText style={WT.note}>{dotted(row.co_l, row.role_l, !row.active && wt('kur.inactive'))}</TrText>
        <TrText style={WT.cap}>
          {dotted(
            ...row.resp.map(code => wt(`kur.role.${code}`)),
            row.team && wt('kur.acc.team'),
            row.all && wt('kur.acc.sees_all'),
          )}
        </TrText>
      </View>
      {mayEdit ? (
        <Row>
          <SegTabs
            sm
            hint={row.name}
            disabled={isBusy}
            options={levels()}
            value={level}
            onChange={next => next !== level && change()}
          />
          <Button sm icon="x" a11y={`${wt('kur.acc.remove')}: ${row.name}`} onPress={onRemove} style={apart} />
        </Row>
      ) : (
        <TrText style={WT.body}>{wt(row.edit ? 'kur.acc.write' : 'kur.acc.read')}</TrText>
      )}
    </View>
  );
}

const levels = () =>
  [
    ['r', wt('kur.acc.read')],
    ['w', wt('kur.acc.write')],
  ] as const;

const levelOf = (row?: SetupAccessRow) => (row ? (row.edit ? 'w' : 'r') : '');

const styles = StyleSheet.create({
  row: { gap: 8, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
});
