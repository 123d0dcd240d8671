import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { WT } from '@/kit/tables';
import type { PackStageRow } from '@/steel/packing';
import { TrText } from '@/ui/TrText';
import { C } from '@/ui/theme';

const tonnes = (kg: number) => numberText(kg / 1000, 2);

/** So little in other lists isn't worth a word. */
const TRIFLE_KG = 0.5;

function stageText({ k, tot, oth, pk, gap, bad }: PackStageRow, hasOthers: boolean): string {
  const packed = t('pakette {a} t · aşama toplamı {b} t', { a: tonnes(pk), b: tonnes(tot) });
  const others = hasOthers && oth > TRIFLE_KG && t('diğer paketlerde {a} t', { a: tonnes(oth) });
  const left = gap > 0 ? t('{a} t henüz pakette değil', { a: tonnes(gap) }) : tooMuch(-gap);
  return `${t('Aşama {s}', { s: k })}: ${dotted(packed, others)} — ${bad ? left : t('tamam')}`;
}

const tooMuch = (kg: number) => t('{a} t fazla (aşamadan çok)', { a: tonnes(kg) });

type Props = {
  rows: readonly PackStageRow[];
  /** Also says what other lists hold. */
  hasOthers?: boolean;
};

/** How much of each construction stage a list holds, as `packStageCheck` works it out. */
export const StageLines = ({ rows, hasOthers = false }: Props) =>
  rows.map(row => (
    <TrText key={row.k} style={[WT.note, row.bad && { color: C.red }]}>
      {stageText(row, hasOthers)}
    </TrText>
  ));
