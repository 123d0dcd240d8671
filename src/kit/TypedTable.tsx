import { Fragment, memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSame } from '@/core/isSame';
import type { Draft } from '@/core/useDraft';
import { useKb } from '@/ui/keyboard';
import { useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { LongRows } from './LongRows';
import { NumIn } from './NumIn';
import { CONTROL, W, WT } from './tables';
import { useStable } from './useStable';

/** The figures of a table, each under its `cellKey`. NaN for what is no number: whoever saves refuses it. */
export type Cells = Record<string, number | ''>;

export const cellKey = (row: string | number, column: string) => `${row} ${column}`;

type TypedRow = { key: string | number; title: string; sub?: string; isMarked?: boolean };

type TypedColumn<Row> = {
  key: string;
  title: string;
  isReadOnly?: boolean;
  /** Below the field, such as what became of the plan. */
  note?: (row: Row) => ReactNode;
};

type Props<Row> = {
  rows: readonly Row[];
  columns: readonly TypedColumn<Row>[];
  stored: Cells;
  /** Of `stored`, by `useDraft`. */
  draft: Pick<Draft<Cells>, 'values' | 'edit'>;
  /** What the form makes of an entry at once: see `NumIn`. */
  limit?: (value: number | '') => number | '';
  /** Adds a first line, with this title, that fills the whole column. */
  fill?: string;
  /** The place of the row that it opens at, under titles of its own. */
  start?: number;
};

/** Until a sheet has slid in and a long table knows how tall it is. */
const SETTLED_MS = 400;

/** Figures that are typed row by row. Many weeks or people run down the page, so that nothing scrolls sideways. */
export function TypedTable<Row extends TypedRow>(props: Props<Row>) {
  const { rows, columns, stored, draft, limit, fill, start = 0 } = props;
  const [filled, setFilled] = useState<Cells>({});
  const change = useStable((key: string, value: number | '') => draft.edit({ [key]: value }));
  const width = 76 * useLetterScale();
  const { reveal } = useKb();
  const rest = useRef<View>(null);
  useEffect(() => {
    if (start > 0) reveal(SETTLED_MS, rest.current);
  }, []);

  function fillColumn(column: string, value: number | '') {
    setFilled({ ...filled, [column]: value });
    draft.edit(Object.fromEntries(rows.map(({ key }) => [cellKey(key, column), value])));
  }

  const line = (key: string | number, head: ReactNode, cell: (column: TypedColumn<Row>) => ReactNode) => (
    <View key={key} style={styles.line}>
      <View style={[styles.head, head !== null && styles.beside]}>{head}</View>
      {columns.map(column => (
        <View key={column.key} style={[styles.cell, { width }]}>
          {cell(column)}
        </View>
      ))}
    </View>
  );

  const titles = line('titles', null, ({ title }) => <TrText style={[WT.cond, styles.title]}>{title}</TrText>);

  const drawRow = (row: Row, place: number) => (
    <Fragment key={row.key}>
      {start > 0 && place === start && titles}
      {line(
        row.key,
        <>
          <TrText style={[WT.bodyB, row.isMarked && { color: W.red }]}>{row.title}</TrText>
          {!!row.sub && <TrText style={WT.cap}>{row.sub}</TrText>}
        </>,
        ({ key, title, isReadOnly, note }) => {
          const id = cellKey(row.key, key);
          return (
            <>
              <Cell
                id={id}
                value={draft.values[id] ?? ''}
                isChanged={!isSame(draft.values[id] ?? '', stored[id] ?? '')}
                isReadOnly={isReadOnly}
                limit={limit}
                label={`${row.title} · ${title}`}
                onChange={change}
              />
              {note?.(row)}
            </>
          );
        },
      )}
    </Fragment>
  );

  return (
    <View>
      {titles}
      {!!fill &&
        line('fill', <TrText style={WT.text}>{fill}</TrText>, ({ key, title, isReadOnly }) =>
          isReadOnly ? null : (
            <NumIn
              value={filled[key]}
              limit={limit}
              a11y={`${fill} · ${title}`}
              onChange={value => fillColumn(key, value)}
            />
          ),
        )}
      <View>
        {/* All from that row on, of which the top comes into view: a long table hasn't drawn it yet. */}
        {start > 0 && <View ref={rest} style={[styles.rest, { top: `${(100 * start) / rows.length}%` }]} />}
        <LongRows rows={rows} draw={drawRow} />
      </View>
    </View>
  );
}

type CellProps = Pick<Props<TypedRow>, 'limit'> & {
  id: string;
  value: number | '';
  isChanged: boolean;
  isReadOnly?: boolean;
  label: string;
  onChange: (id: string, value: number | '') => void;
};

/** Only the one that is typed into is drawn anew. */
const Cell = memo(function Cell({ id, value, isChanged, isReadOnly, limit, label, onChange }: CellProps) {
  return (
    <NumIn
      value={value}
      limit={limit}
      disabled={isReadOnly}
      a11y={label}
      onChange={next => onChange(id, next)}
      style={isChanged && !Number.isNaN(value) && styles.changed}
    />
  );
});

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    gap: 8,
    paddingVertical: 6,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  rest: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
  head: { flex: 1 },
  // In the middle of the fields, whatever stands below them.
  beside: { minHeight: CONTROL, alignSelf: 'flex-start', justifyContent: 'center' },
  cell: { alignItems: 'flex-end', gap: 2 },
  title: { textAlign: 'right' },
  changed: { borderColor: W.wln, backgroundColor: W.wbg },
});
