import { StyleSheet } from 'react-native';
import { isSet } from '@/core/figures';
import { LongRows } from '@/kit/LongRows';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import { textTone } from '../levels';
import type { BlockOf, Cell, TableRow } from '../records';
import { CellButtons } from '../risks/CellButtons';
import { BadgeTag, ChipTag, ManagementCard, PillTag } from './ManagementCard';

type Props = { host: ManagementHost; table: BlockOf<'table'> };

/** A table for a narrow screen: each row is a card, its first cell the title. */
export const Table = ({ host, table: { head, rows } }: Props) =>
  rows.length > 0 && <LongRows rows={rows} gap={8} draw={(row, i) => <TableCard key={i} {...{ host, row, head }} />} />;

const isFilled = ({ text, chip, subs, btns, badge, pill }: Cell) =>
  isSet(text) || chip || subs?.length || btns?.length || badge || pill;

function TableCard({ host, row, head }: { host: ManagementHost; row: TableRow; head: string[] }) {
  const [title = {}, ...cells] = row.cells;
  const leadsOn = !!row.q || !!row.href;
  return (
    <ManagementCard host={host} link={row} isQuiet={row.tot}>
      <TrText style={[WT.bodyB, textTone(title.tone)]}>{title.text}</TrText>
      {title.subs?.map((sub, i) => (
        <TrText key={i} style={WT.note}>
          {sub}
        </TrText>
      ))}
      {title.chip && (
        <Row>
          <ChipTag chip={title.chip} />
        </Row>
      )}
      {cells.map(
        (cell, i) =>
          isFilled(cell) && (
            <Row key={i} style={styles.cell}>
              {!!head[i + 1] && <TrText style={WT.note}>{head[i + 1]}:</TrText>}
              {isSet(cell.text) && <TrText style={[WT.text, textTone(cell.tone)]}>{cell.text}</TrText>}
              <ChipTag chip={cell.chip} />
              <PillTag pill={cell.pill} />
              <BadgeTag badge={cell.badge} />
              {cell.subs?.map((sub, j) => (
                <TrText key={j} style={WT.note}>
                  {sub}
                </TrText>
              ))}
              <CellButtons host={host} buttons={cell.btns} row={String(title.text ?? '')} />
              {!leadsOn &&
                cell.links?.map((link, j) => (
                  <MoreLink key={j} title={link.text ?? ''} onPress={() => host.open(link)} />
                ))}
            </Row>
          ),
      )}
    </ManagementCard>
  );
}

const styles = StyleSheet.create({ cell: { columnGap: 6, rowGap: 4 } });
