import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountText, decimalParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { numberText, shortNumber, withPercent } from '@/core/written';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { useFlash } from '@/kit/useFlash';
import { NewerNote } from '@/shared/forms/NewerNote';
import { useHere } from '@/shell/nav/route';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { loadSetup, saveSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { type BudgetRecord, type BudgetReply, readBudget } from './records';
import { budgetView, shareText } from './rules';

const formOf = (record: BudgetRecord) => ({ pay: amountText(budgetView(record).value) });

/** How much of its contract a project's work may cost. */
export default function Budget() {
  const { pid } = useHere();
  const query = useData(() => loadSetup(pid).then(readBudget), [pid], { focus: true, offline: `budget share|${pid}` });
  return (
    <SetupPage pid={pid} step="budget" q={query} mayEdit={record => !budgetView(record).isLocked}>
      {record => <BudgetPanel pid={pid} record={record} query={query} />}
    </SetupPage>
  );
}

type Props = { pid: number; record: BudgetRecord; query: ReturnType<typeof useData<BudgetRecord>> };

function BudgetPanel({ pid, record, query }: Props) {
  const { values, newer, edit, drop, saveOver } = useDraft(`budget share ${pid}`, formOf(record), {
    question: { title: wt('kur.leave') },
  });
  const [doneLine, tell] = useFlash();
  const { w, suggest, steel_fab, asked } = record.budget ?? {};
  const { value, isSet, amount, mayWrite, mayAsk } = budgetView(record);

  const send = (action: string, body: object) =>
    query.change(
      () => saveSetup<BudgetReply>(pid, action, body),
      (before, reply) => ({ ...before, ...reply }),
    );

  async function save() {
    if (!shareText(values.pay)) throw new Error(wt('kur.budget.err_val'));
    await saveOver({
      look: query.look,
      read: formOf,
      merge: { pay: mergeAs(decimalParse) },
      send: ({ pay }) => send('budget_save', { pay: shareText(pay) }),
    });
    tell(wt('kur.budget.saved'));
  }

  async function ask() {
    const reply = await asSeen({
      shown: record,
      look: query.look,
      read: now => ({ isAsked: (now.budget?.asked || '') !== (asked || '') }),
      wanted: { isAsked: true },
      send: () => send('budget_ask', {}),
    });
    // Without a reply they have been asked meanwhile.
    tell(wt(!reply || reply.sent ? 'kur.budget.asked_ok' : 'kur.budget.asked_none'));
  }

  return (
    <Panel>
      <View style={styles.panel}>
        {isSet && <Tag tone="done" text={wt('kur.done')} />}
        {doneLine}
        <TrText style={WT.note}>{wt('kur.budget.hint')}</TrText>
        <View>
          <TrText style={WT.bodyB}>
            {wt(isSet ? 'kur.budget.cur' : 'kur.budget.none', { p: shortNumber(value, 1) })}
          </TrText>
          {amount !== null && <TrText style={WT.body}>{wt('kur.budget.amt', { v: numberText(amount) })}</TrText>}
          <TrText style={WT.note}>
            {wt(steel_fab ? 'kur.budget.sug_steel' : 'kur.budget.sug_def', { p: shortNumber(toNumber(suggest), 1) })}
          </TrText>
        </View>
        {mayWrite && (
          <>
            <TextField
              label={`${wt('kur.budget.lbl')} (%)`}
              keyboardType="decimal-pad"
              autoCorrect={false}
              maxLength={7}
              value={values.pay}
              onChangeText={pay => edit({ pay })}
            />
            <NewerNote text={newer.pay && withPercent(newer.pay)} onDrop={drop} />
            <FootBar>
              <Button kind="pri" icon="check" title={wt('kur.budget.save')} onPress={save} style={{ flexGrow: 1 }} />
            </FootBar>
          </>
        )}
        {!w && (
          <>
            <NoteBox>{wt('kur.budget.only_mgr')}</NoteBox>
            {mayAsk && <Button icon="send" title={wt('kur.budget.ask')} onPress={ask} />}
            {!!asked && <TrText style={WT.note}>{wt('kur.budget.asked', { d: fmtD(asked.slice(0, 10)) })}</TrText>}
          </>
        )}
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({ panel: { gap: 12 } });
