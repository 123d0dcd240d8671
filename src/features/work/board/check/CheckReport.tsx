import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { AwCheckAt } from '../host';
import type { AwReport } from '../records';
import { awReportDraft, awResult } from '../rulesReport';
import { Coats } from './Coats';
import { Evidence } from './Evidence';
import { Questions } from './Questions';
import { resultText } from './resultText';
import { type CheckForm, useCheckForm } from './useCheckForm';
import { WeldTests } from './WeldTests';

type Props = AwCheckAt & {
  pid: number;
  onClose: () => void;
  onDone: (message: string) => unknown;
  /** Opens the next check, by other props. */
  onNext?: () => unknown;
};

/** What one check of one piece has found: to fill in, or to read. The server's texts "hg." and "common." must be there. */
export function CheckReport({ pid, onClose, onDone, onNext, ...at }: Props) {
  const { check } = at;
  const { query, draft, send } = useCheckForm(pid, at);
  const { values, edit, newer, drop, leave } = draft;

  async function save(next?: Props['onNext']) {
    const message = await send();
    if (message === undefined) return;
    await onDone(message);
    await next?.();
  }

  const actions = [
    { label: wt('common.save'), primary: !onNext, disabled: query.busy, onPress: () => save() },
    onNext && { label: wt('hg.r_save_next'), primary: true, disabled: query.busy, onPress: () => save(onNext) },
  ];
  return (
    <Sheet
      visible
      title={wt(`hg.ck_t.${check}`)}
      sub={query.data?.pos}
      onClose={() => leave(onClose)}
      actions={query.data?.edit ? actions : []}
      foot={query.data && <Result check={check} reply={query.data} values={values} />}
    >
      <Gate q={query}>
        {reply => {
          const form: CheckForm = { check, reply, values, edit };
          return (
            <>
              <About reply={reply} />
              <NewerNote text={Object.keys(newer).length ? foundText(check, reply) : undefined} onDrop={drop} />
              <Questions {...form} />
              {!reply.short && check === 'weld' && <WeldTests {...form} />}
              {!reply.short && check === 'paint' && <Coats {...form} />}
              <Evidence pid={pid} {...form} />
            </>
          );
        }}
      </Gate>
    </Sheet>
  );
}

/** Who has reported, and what it came to. */
const foundText = (check: AwCheckAt['check'], reply: AwReport) =>
  dotted(reply.report?.by, resultText(awResult(check, { ...reply, ...awReportDraft(reply) })));

/** Which piece it is, how much is asked of it, and why the user can't change the report. */
function About({ reply }: { reply: AwReport }) {
  const { short, sample, stage, part, pos, why_ro } = reply;
  const kind = short ? 'short' : sample ? 'smp' : 'full';
  return (
    <View style={styles.about}>
      <TrText style={WT.text}>{wt(`hg.r_kind_${kind}`, { c: sample ? wt(`hg.smp_${sample}`) : '' })}</TrText>
      {!!why_ro && <TrText style={WT.bodyB}>{wt(`hg.r_ro_${why_ro}`, { n: reply.report?.by ?? '' })}</TrText>}
      <TrText style={WT.note}>{wt('hg.r_meta', { s: stage || '—', p: part, pos })}</TrText>
    </View>
  );
}

/** What the answers come to so far. */
function Result({ check, reply, values }: Omit<CheckForm, 'edit'>) {
  const result = awResult(check, { ...reply, ...values });
  const color = { ok: W.ok, ret: W.red }[result as string] ?? W.ink;
  return (
    <View>
      <TrText role="status" style={[WT.bodyB, { color }]}>
        {wt('hg.r_result')}: {resultText(result)}
      </TrText>
      {result === 'ret' && reply.edit && <TrText style={WT.note}>{wt('hg.r_ret_ncr')}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({ about: { gap: 2 } });
