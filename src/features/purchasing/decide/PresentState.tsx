import { fmtD } from '@/core/dates';
import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money, shortNumber } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseRow } from '../records';

type Props = { row: PurchaseRow; boot: PurchaseBoot };

type Facts = [label: string, value: string | null | undefined][];

function orderFacts({ ord, total, ptype }: PurchaseRow, { types }: PurchaseBoot): Facts {
  return [
    [wt('p5.buy.c.sup'), ord?.supplier],
    [wt('p5.buy.c.eta'), fmtD(ord?.eta)],
    [wt('p5.buy.sup_order_no'), ord?.no],
    [wt('p5.buy.price_total'), isSet(total) ? `${shortNumber(total)} €` : ''],
    [wt('p5.buy.ptype'), types.find(({ code }) => code === ptype)?.name || ptype],
  ];
}

const quoteFacts = ({ quotes }: PurchaseRow): Facts =>
  quotes.filter(({ old }) => !old).map(({ sup, price }) => [sup, money(price)]);

const endFacts = ({ reject, short_closed }: PurchaseRow): Facts =>
  [reject, short_closed].flatMap(reason => (reason ? [[wt('p5.buy.reason'), reason]] : []));

/** What has become of a request while the user was typing. */
export function PresentState({ row, boot }: Props) {
  const facts = [...endFacts(row), ...(row.ord ? orderFacts(row, boot) : quoteFacts(row))];
  return (
    <Panel bodyStyle={{ gap: 4 }}>
      {[[wt('p5.buy.c.state'), wt(`p5.buy.st.${row.st}`)], ...facts].map(([label, value], i) => (
        <TrText key={i} selectable style={WT.text}>{`${label}: ${value || '—'}`}</TrText>
      ))}
    </Panel>
  );
}
