import { memo, type ReactNode, useMemo } from 'react';
import { type LayoutChangeEvent, type LayoutRectangle, Pressable, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { W } from './tables';
import { type Half, type RowHeights, useLevel } from './useRowHeights';

export type DataColumn<Row> = {
  /** The field of the row to show, unless there is a `render`. */
  key: string;
  title: string;
  /** 120 when not given. */
  width?: number;
  /** Figures, aligned to the right. */
  num?: boolean;
  /** Keeps no state of its own: a long table forgets the rows that are scrolled far away. */
  render?: (row: Row, index: number) => ReactNode;
};

/** `setup` is denser. */
export type TableVariant = 'setup';

type HalfProps<Row> = {
  half: Half;
  columns: readonly DataColumn<Row>[];
  /** What the rows are called, by their id: the half with the first column fills it. */
  names: Map<string, string>;
  heights: RowHeights;
  variant?: TableVariant;
};

/** A browser reports whole pixels: the fractions would add up to halves that lie beside each other's neighbours. */
function heightIn({ nativeEvent }: LayoutChangeEvent) {
  const { layout, target } = nativeEvent as { layout: LayoutRectangle; target?: Partial<Element> | null };
  return target?.getBoundingClientRect?.().height ?? layout.height;
}

export function HeaderLine<Row>({ half, columns, heights, variant }: Omit<HalfProps<Row>, 'names'>) {
  const minHeight = useLevel(heights, 'header');
  const isDense = variant === 'setup';
  return (
    <View
      onLayout={event => heights.report('header', half, heightIn(event))}
      style={[styles.line, styles.header, isDense && styles.denseHeader, { minHeight }]}
    >
      {columns.map(({ key, title, num, width }) => (
        <TrText
          key={key}
          numberOfLines={2}
          style={[styles.cell, styles.title, isDense && styles.denseTitle, num && styles.figure, { width }]}
        >
          {title}
        </TrText>
      ))}
    </View>
  );
}

type TableRow<Row> = { id: string; row: Row; index: number };

type RowsProps<Row> = HalfProps<Row> & { rows: TableRow<Row>[]; onPress?: (row: Row) => void };

/** One half of a stretch of rows: a long table grows by such stretches, and those that stand already cost nothing. */
export const Lines = memo(function Lines<Row>({ rows, ...props }: RowsProps<Row>) {
  return rows.map(row => <Line key={row.id} {...props} {...row} />);
}) as <Row>(props: RowsProps<Row>) => ReactNode;

type LineProps<Row> = Omit<RowsProps<Row>, 'rows'> & TableRow<Row>;

const isText = (content: ReactNode) => typeof content === 'string' || typeof content === 'number';

const contentOf = <Row,>({ key, render }: DataColumn<Row>, row: Row, index: number) =>
  render ? render(row, index) : String((row as Record<string, unknown>)[key] ?? '');

/** A row as a screen reader says it: its name, then each figure after its column's. Nothing where a cell isn't text. */
function spoken<Row>({ half, names, id, columns }: LineProps<Row>, contents: ReactNode[]) {
  const isFirst = half === 'frozen' || !names.has(id);
  if (half === 'frozen') names.set(id, isText(contents[0]) ? String(contents[0]) : '');
  if (!contents.every(isText)) return;
  const cells = contents.map((content, i) => (isFirst && i === 0 ? content : `${columns[i]?.title}: ${content}`));
  return [!isFirst && names.get(id), ...cells.filter((_, i) => contents[i] !== '')].filter(Boolean).join(', ');
}

const Line = memo(function Line<Row>(props: LineProps<Row>) {
  const { id, row, index, half, columns, heights, variant, onPress } = props;
  const minHeight = useLevel(heights, id);
  const onLayout = (event: LayoutChangeEvent) => heights.report(id, half, heightIn(event));
  const contents = useMemo(() => columns.map(column => contentOf(column, row, index)), [columns, row, index]);
  const cells = <Cells columns={columns} contents={contents} variant={variant} />;
  const label = spoken(props, contents);
  if (!onPress) {
    return (
      <View
        accessible={!!label}
        role="group"
        aria-label={label}
        onLayout={onLayout}
        style={[styles.line, { minHeight }]}
      >
        {cells}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onLayout={onLayout}
      onPress={() => onPress(row)}
      style={({ pressed }) => [styles.line, { minHeight }, pressed && styles.pressed]}
    >
      {cells}
    </Pressable>
  );
}) as <Row>(props: LineProps<Row>) => ReactNode;

type CellsProps<Row> = Pick<LineProps<Row>, 'columns' | 'variant'> & { contents: ReactNode[] };

/** Apart from the line, so that a new height moves the frame and leaves the cells alone. */
const Cells = memo(function Cells<Row>({ columns, contents, variant }: CellsProps<Row>) {
  return columns.map(({ key, num, width }, i) => {
    const content = contents[i];
    const style = [styles.cell, variant === 'setup' && styles.denseCell, { width }];
    return isText(content) ? (
      <TrText key={key} style={[style, styles.text, num && styles.figure]}>
        {content}
      </TrText>
    ) : (
      <View key={key} style={[style, num && styles.figures]}>
        {content}
      </View>
    );
  });
}) as <Row>(props: CellsProps<Row>) => ReactNode;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  pressed: { backgroundColor: W.quiet },
  header: { borderBottomWidth: 2, borderBottomColor: W.indT, backgroundColor: W.quiet },
  denseHeader: { borderBottomColor: W.ln },
  cell: { paddingHorizontal: 12, paddingVertical: 10 },
  denseCell: { paddingHorizontal: 10, paddingVertical: 8 },
  title: {
    ...face(F.csb, 13, 17, W.mut),
    // The browser would show a part of a third line in the padding.
    paddingVertical: 0,
    marginVertical: 10,
    letterSpacing: 0.8,
    textTransform: 'uppercase',
  },
  denseTitle: { paddingHorizontal: 10, marginVertical: 8, fontSize: 12.5, letterSpacing: 0.625 },
  text: face(F.r, 14, 19, W.ink, true),
  figure: { textAlign: 'right' },
  figures: { alignItems: 'flex-end' },
});
