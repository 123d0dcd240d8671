import { useMemo } from 'react';
import { sum, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import type { Position } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { type Calculator, type RollupEntry, rollup } from './calc';
import { Summary } from './Summary';

type Line = RollupEntry | { pos_no: '_t'; qty: number; kg: number };

const MOST_NAMES = 6;

/** How much of each position number the rows need together. */
export function RollupTable({ rows, calc }: { rows: readonly Position[]; calc: Calculator }) {
  const columns = useMemo(columnsOf, []);
  const entries = useMemo(() => rollup(rows, calc), [rows, calc]);
  const lines = useMemo((): Line[] => {
    return [...entries, { pos_no: '_t', qty: sum(entries, ({ qty }) => qty), kg: sum(entries, ({ kg }) => kg) }];
  }, [entries]);
  const total = lines.at(-1);
  return (
    <>
      <Summary>
        {t('{n} farklı poz no · {q} adet · {kg} kg', {
          n: entries.length,
          q: numberText(toNumber(total?.qty)),
          kg: numberText(toNumber(total?.kg)),
        })}
      </Summary>
      <ScrollTable columns={columns} rows={lines} keyOf={line => line.pos_no} />
    </>
  );
}

function columnsOf(): DataColumn<Line>[] {
  const strong = (text: string) => <TrText style={WT.bodyB}>{text}</TrText>;
  /** Empty on the line with the total. */
  const own = (write: (entry: RollupEntry) => string) => (line: Line) => ('usedIn' in line ? write(line) : '');
  return [
    { key: 'pos_no', title: t('Poz No'), width: 110, render: PosNo },
    { key: 'profile', title: t('Profil'), width: 120, render: own(entry => entry.profile) },
    { key: 'material', title: t('Malzeme'), width: 90, render: own(entry => entry.material) },
    {
      key: 'length_mm',
      title: t('Boy (mm)'),
      width: 84,
      num: true,
      render: own(entry => (entry.length_mm ? numberText(entry.length_mm) : '')),
    },
    {
      key: 'unit_kg',
      title: t('kg/adet'),
      width: 94,
      num: true,
      render: own(entry => numberText(entry.unit_kg, 2)),
    },
    { key: 'qty', title: t('TOPLAM ADET'), width: 126, num: true, render: line => strong(numberText(line.qty)) },
    {
      key: 'kg',
      title: t('Toplam kg'),
      width: 96,
      num: true,
      render: line => ('usedIn' in line ? numberText(line.kg, 2) : strong(numberText(line.kg, 2))),
    },
    { key: 'usedIn', title: t('Geçtiği montajlar'), width: 150, render: own(entry => namesOf(entry.usedIn)) },
  ];
}

function PosNo(line: Line) {
  if (!('usedIn' in line)) return <TrText style={WT.bodyB}>{t('TOPLAM')}</TrText>;
  return (
    <>
      <TrText style={WT.bodyB}>{line.pos_no}</TrText>
      {line.mixed && <TrText style={[WT.cap, { color: W.red }]}>{t('karışık')}</TrText>}
    </>
  );
}

function namesOf(assemblies: ReadonlySet<string>) {
  const names = [...assemblies].slice(0, MOST_NAMES).join(', ');
  return assemblies.size > MOST_NAMES ? `${names} +${assemblies.size - MOST_NAMES}` : names || '—';
}
