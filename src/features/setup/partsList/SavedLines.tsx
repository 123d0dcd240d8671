import { memo, useMemo } from 'react';
import { f0, unitLabel } from '@/core/figures';
import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import type { BomLine, BomRecord } from './records';
import { amountOf } from './rules';

/** All lines of the parts list, which may be 20,000: typing another one leaves them alone. */
export const SavedLines = memo(function SavedLines({ bom }: { bom: BomRecord }) {
  const { rows, types, stages } = bom;
  const columns = useMemo((): DataColumn<BomLine>[] => {
    const typeNames = new Map(types.map(({ key, name }) => [key, name]));
    const stageNames = new Map(stages.map(({ code, name }) => [code, name]));
    const amount = (line: BomLine) => {
      const { value, digits, unit } = amountOf(line);
      return `${num(value, digits)} ${unitLabel(unit)}`;
    };
    return [
      { key: 'code', title: wt('kur.bom.no'), width: 90 },
      { key: 'name', title: wt('kur.bom.name'), width: 180 },
      { key: 'qty', title: wt('kur.bom.qty'), num: true, width: 80, render: ({ qty }) => f0(qty) },
      { key: 'amount', title: wt('kur.bom.amount'), num: true, render: amount },
      { key: 'type', title: wt('kur.bom.type'), render: ({ type_key }) => typeNames.get(type_key) ?? type_key },
      {
        key: 'stage',
        title: wt('kur.bom.stage'),
        width: 200,
        render: ({ stage }) => stageNames.get(stage) || stage || wt('kur.bom.stage_none'),
      },
      { key: 'note', title: wt('kur.bom.profile'), render: ({ note }) => note || '—' },
    ];
  }, [types, stages]);
  return (
    <Panel title={wt('kur.bom.grid_t')} flush>
      <ScrollTable variant="setup" columns={columns} rows={rows} />
    </Panel>
  );
});
