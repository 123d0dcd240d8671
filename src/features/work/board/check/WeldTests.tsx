import { wt } from '@/core/server/webDict';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwNdtRow } from '../records';
import { Entries } from './Entries';
import { ResultChoice } from './ResultChoice';
import type { CheckForm } from './useCheckForm';

const METHODS: readonly AwNdtRow['m'][] = ['', 'VT', 'MT', 'PT', 'UT', 'RT'];
const BLANK: AwNdtRow = { m: '', st: '' };

/** Whether a weld needs testing without being cut open, and what that has found. */
export function WeldTests({ reply, values, edit }: CheckForm) {
  const { ndt } = values;
  const { req, rows } = ndt;
  const title = wt('hg.r_ndt');
  return (
    <>
      <TrText role="heading" style={[WT.bodyB, { marginTop: 6 }]}>
        {title}
      </TrText>
      <SegTabs
        full
        disabled={!reply.edit}
        options={(['yok', 'var'] as const).map(need => [need, wt(`hg.r_ndt_${need}`)] as const)}
        value={req || undefined}
        onChange={need => edit({ ndt: { req: need, rows: need === 'var' && !rows.length ? [BLANK] : rows } })}
      />
      {req === 'var' && (
        <Entries
          rows={rows}
          blank={BLANK}
          add={wt('hg.r_ndt_add')}
          onChange={reply.edit ? next => edit({ ndt: { ...ndt, rows: next } }) : undefined}
          draw={({ m, st }, change, place) => (
            <>
              <Select
                label={`${title} ${place + 1}`}
                value={m}
                options={METHODS.map(method => [method, method || '—'] as const)}
                onChange={method => change({ m: method })}
                disabled={!reply.edit}
              />
              <ResultChoice
                options={['ok', 'ret', 'wait']}
                value={st}
                onChange={reply.edit ? found => change({ st: found }) : undefined}
              />
            </>
          )}
        />
      )}
    </>
  );
}
