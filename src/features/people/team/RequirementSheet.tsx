import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { SelectMany } from '@/kit/SelectMany';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { TeamHost } from './host';
import { areaName } from './rules';

const RULES = { all: 'tm2.rule_all', min: 'tm2.rule_min_opt', trade: 'tm2.rule_trade_opt' } as const;

/** A certificate that the project asks for from now on. */
export function RequirementSheet({ host, onClose }: { host: TeamHost; onClose: () => void }) {
  const { pid, data, send, tell, isBusy } = host;
  const types = data.cert_types.filter(({ off }) => !off);
  const { values, edit, leave, save } = useDraft(
    useFormKey(`team requirement ${pid}`),
    {
      cert_code: types[0]?.code ?? '',
      area: 'site',
      rule: 'all' as keyof typeof RULES,
      n: '2',
      trades: [] as string[],
    },
    { proposed: true },
  );
  const { cert_code, area, rule, n, trades } = values;

  async function add() {
    if (rule === 'trade' && !trades.length) throw new Error(wt('tm2.err.trade'));
    const reply = await save(() =>
      send<{ replaced?: unknown; merged?: unknown }>('req_add', { cert_code, area, rule, n, trades }),
    );
    if (!reply) return;
    tell(wt(reply.replaced ? 'tm2.req_replaced' : reply.merged ? 'tm2.req_merged' : 'kur.saved'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('tm2.req_add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('tm2.req_add_btn'), primary: true, disabled: isBusy, onPress: add }]}
    >
      <Select
        label={wt('tm2.c_cert')}
        hint={wt('tm2.req_list_h')}
        value={cert_code}
        options={types.map(({ code, name }): Option => [code, name])}
        onChange={next => edit({ cert_code: next })}
      />
      <Select
        label={wt('tm2.c_area')}
        value={area}
        options={['shop', 'site'].map((each): Option => [each, areaName(each)])}
        onChange={next => edit({ area: next })}
      />
      <Select
        label={wt('tm2.c_rule')}
        value={rule}
        options={(['all', 'min', 'trade'] as const).map(each => [each, wt(RULES[each])])}
        onChange={next => edit({ rule: next })}
      />
      {rule === 'min' && (
        <TextField
          label={wt('tm2.rule_n')}
          keyboardType="number-pad"
          maxLength={3}
          value={n}
          onChangeText={text => edit({ n: text })}
        />
      )}
      {rule === 'trade' && (
        <SelectMany
          label={wt('tm2.c_trades')}
          hint={wt('tm2.c_trades_h')}
          value={trades}
          options={data.trades.map(({ code, name }): Option => [code, name])}
          onChange={next => edit({ trades: next })}
        />
      )}
    </Sheet>
  );
}
