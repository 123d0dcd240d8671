import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import type { Pasted } from './analyse';
import { PASTE_FIELDS, type PasteField } from './columns';

type Props = { pasted: Pasted; onChange: (columns: PasteField[]) => void };

/** What each column holds, with its title and its first cell. */
export function ColumnMap({ pasted: { rows, titles, columns }, onChange }: Props) {
  const first = rows[titles + 1];
  const options: Option<PasteField>[] = [
    ['', t('— aktarma —')],
    ...Object.entries(PASTE_FIELDS).map(([field, name]): Option<PasteField> => [field as PasteField, name()]),
  ];
  return (
    <Row>
      {columns.map((field, i) => (
        <Select
          key={i}
          label={(rows[titles]?.[i]?.trim() || t('Sütun {n}', { n: i + 1 })).slice(0, 18)}
          hint={first?.[i]?.trim().slice(0, 20)}
          value={field}
          options={options}
          onChange={next => onChange(columns.map((other, k) => (k === i ? next : other)))}
          style={half}
        />
      ))}
    </Row>
  );
}
