import { StyleSheet, View } from 'react-native';
import { fmtD, weekday } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money, shortNumber } from '@/core/written';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { shade } from '@/shared/charts/svgText';
import { TrText } from '@/ui/TrText';
import { Caption } from '../list/Caption';
import type { PurchaseRow, PurchaseType } from '../records';
import { countText, destinationText } from '../rules/goods';
import { rentalText } from '../rules/state';
import { Files, type OpenFile } from './Files';

type Props = { row: PurchaseRow; types: PurchaseType[]; onFile: OpenFile };

/** What is wanted, by whom, when and where; and how it was ordered. */
export function Facts({ row, types, onFile }: Props) {
  const { title, desc, note, need, files, ptype, ord, short_closed, reject } = row;
  const requester = dotted(
    row.by,
    fmtD(row.at),
    row.at_late,
    row.entered_by && wt('p5.buy.entered_by', { n: row.entered_by }),
  );
  return (
    <Panel>
      <FactList>
        <Fact label={wt('p5.buy.c.what')} value={dotted(title, desc)} />
        <Fact
          half
          label={wt('p5.buy.c.qty')}
          value={dotted(
            countText(row.qty, row.unit),
            row.partial && wt('p5.buy.partial', { n: shortNumber(row.delivered_qty, 3) }),
          )}
        />
        {row.rent && <Fact label={wt('p5.buy.rent_period')} value={rentalText(row)} />}
        {row.rent && row.returned_on && <Fact label={wt('p5.buy.rent_ret')} value={fmtD(row.returned_on)} />}
        <Fact half label={wt('p5.buy.need')} value={need && `${weekday(need)}, ${fmtD(need)}`} />
        <Fact half label={wt('p5.buy.dest')} value={dotted(destinationText(row), row.project)} />
        <Fact half label={wt('p5.buy.c.by')} value={requester} />
        {!!note && <Fact label={wt('p5.buy.note')} value={note} />}
        {files.length > 0 && (
          <Fact label={wt('p5.buy.files_l')}>
            <Row>
              <Files ids={files} name="file_n" onFile={onFile} />
            </Row>
          </Fact>
        )}
        {!!ptype && <Type code={ptype} types={types} />}
        {ord && <Order row={row} ord={ord} />}
        {!!short_closed && <Fact label={wt('p5.buy.short_closed')} value={short_closed} />}
        {!!reject && <Fact label={wt('p5.buy.reason')} value={reject} />}
      </FactList>
    </Panel>
  );
}

const COLOR = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i;

function Type({ code, types }: { code: string; types: PurchaseType[] }) {
  const { name, color } = types.find(type => type.code === code) ?? {};
  return (
    <Fact label={wt('p5.buy.ptype')}>
      <Row>
        {!!color && COLOR.test(color) && <View style={[styles.color, { backgroundColor: shade(color) }]} />}
        <TrText style={WT.body}>{name || code}</TrText>
      </Row>
    </Fact>
  );
}

function Order({ row, ord }: { row: PurchaseRow; ord: NonNullable<PurchaseRow['ord']> }) {
  const { total, extra, extra_note, late, eta_late } = row;
  const delay = toNumber(eta_late) > 0 && wt('p5.buy.late_need', { n: eta_late });
  return (
    <Fact label={wt('p5.buy.c.order')}>
      <TrText selectable style={WT.body}>
        {dotted(ord.no, ord.supplier, fmtD(ord.date), ord.late)}
      </TrText>
      <TrText style={[WT.text, late && { color: W.red }]}>
        {dotted(`${wt('p5.buy.c.eta')}: ${fmtD(ord.eta) || '—'}`, delay)}
      </TrText>
      {isSet(total) && <TrText style={WT.bodyB}>{money(total)}</TrText>}
      <Caption>{toNumber(extra) > 0 && dotted(wt('p5.buy.extra_incl', { v: money(extra) }), extra_note)}</Caption>
    </Fact>
  );
}

const styles = StyleSheet.create({ color: { width: 12, height: 12, borderRadius: 2 } });
