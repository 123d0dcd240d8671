import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { TrText } from '@/ui/TrText';
import type { TradeRate } from '../model/records';
import { costText, type HourForm, type MaterialForm, readHour, suggestTrades, tradeByName, tradeName } from './lines';

type Props<Line> = {
  lines: readonly Line[];
  onChange: (lines: Line[]) => void;
  canWrite: boolean;
  /** Of `y`, where lines are of several kinds. */
  kinds?: readonly Option<string>[];
};

/** A change of one line; undefined takes it out. */
const useLines = <Line,>({ lines, onChange }: Props<Line>) =>
  useStable((place: number, change?: Partial<Line>) => {
    const next = lines.map((line, i) => (i === place ? { ...line, stored: undefined, ...change } : line));
    onChange(change ? next : lines.filter((_, i) => i !== place));
  });

/** Work by trade, persons and hours. */
export function HourLines({ trades, ...props }: Props<HourForm> & { trades: readonly TradeRate[] }) {
  const change = useLines(props);
  const { lines, canWrite, kinds } = props;
  return lines.map((line, place) => <HourLine key={place} {...{ line, place, trades, canWrite, kinds, change }} />);
}

/** What material and equipment cost. `quantity` names the field for how much of it. */
export function MaterialLines({ quantity, ...props }: Props<MaterialForm> & { quantity: string }) {
  const change = useLines(props);
  const { lines, canWrite, kinds } = props;
  return lines.map((line, place) => (
    <MaterialLine key={place} {...{ line, place, quantity, canWrite, kinds, change }} />
  ));
}

type LineProps<Line> = Pick<Props<Line>, 'canWrite' | 'kinds'> & {
  line: Line;
  place: number;
  change: (place: number, change?: Partial<Line>) => void;
};

const HourLine = memo(function HourLine(props: LineProps<HourForm> & { trades: readonly TradeRate[] }) {
  const { line, place, trades, canWrite, kinds, change } = props;
  const { n, p, h, r, y } = line;
  const { a } = readHour(line, trades);
  const edit = (next: Partial<HourForm>) => change(place, next);
  /** A rate that was typed stays. */
  const rateOf = (trade?: TradeRate) => (r || !toNumber(trade?.rate) ? {} : { r: costText(trade?.rate) });

  /** A stored line isn't priced anew by a tap into its name. */
  function leaveName() {
    const rate = rateOf(tradeByName(trades, n));
    if (canWrite && !line.stored && rate.r) edit(rate);
  }

  const figure = {
    style: styles.third,
    editable: canWrite,
    keyboardType: 'decimal-pad',
    selectTextOnFocus: true,
  } as const;
  return (
    <Line {...{ canWrite, kinds, kind: y, onKind: next => edit({ y: next }), onRemove: () => change(place) }}>
      <TextField
        label={wt('ek.f.trade')}
        editable={canWrite}
        value={n}
        onChangeText={text => edit({ n: text, t: undefined })}
        onBlur={leaveName}
      />
      {canWrite && (
        <Row>
          {suggestTrades(trades, n).map(trade => (
            <Button
              key={trade.code}
              sm
              title={tradeName(trade)}
              onPress={() => edit({ n: tradeName(trade), t: trade.code, ...rateOf(trade) })}
            />
          ))}
        </Row>
      )}
      <View style={styles.figures}>
        <TextField {...figure} label={wt('ek.f.ppl')} value={p} onChangeText={text => edit({ p: text })} />
        <TextField {...figure} label={wt('ek.f.h_pp')} value={h} onChangeText={text => edit({ h: text })} />
        <TextField {...figure} label={wt('ek.f.rate')} value={r} onChangeText={text => edit({ r: text })} />
      </View>
      <TrText style={WT.bodyB}>{`${wt('ek.f.amt')}: ${toNumber(a) ? money(a) : '—'}`}</TrText>
    </Line>
  );
});

const MaterialLine = memo(function MaterialLine(props: LineProps<MaterialForm> & { quantity: string }) {
  const { line, place, quantity, canWrite, kinds, change } = props;
  const { k, q, a, y } = line;
  const edit = (next: Partial<MaterialForm>) => change(place, next);
  return (
    <Line {...{ canWrite, kinds, kind: y, onKind: next => edit({ y: next }), onRemove: () => change(place) }}>
      <TextField
        label={wt('ek.f.item')}
        editable={canWrite}
        multiline
        value={k}
        onChangeText={text => edit({ k: text })}
      />
      <View style={styles.figures}>
        <TextField
          style={styles.third}
          label={quantity}
          editable={canWrite}
          value={q}
          onChangeText={text => edit({ q: text })}
        />
        <TextField
          style={styles.third}
          label={wt('ek.f.amt_eur')}
          editable={canWrite}
          keyboardType="decimal-pad"
          value={a}
          onChangeText={text => edit({ a: text })}
        />
      </View>
    </Line>
  );
});

type FrameProps = Pick<Props<unknown>, 'canWrite' | 'kinds'> & {
  kind?: string;
  onKind: (kind: string) => void;
  onRemove: () => void;
  children: ReactNode;
};

const Line = ({ canWrite, kinds, kind, onKind, onRemove, children }: FrameProps) => (
  <View style={styles.line}>
    {(kinds || canWrite) && (
      <View style={kinds ? styles.head : styles.corner}>
        {kinds && <SegTabs sm options={kinds} value={kind} disabled={!canWrite} onChange={onKind} />}
        {kinds && <View style={styles.space} />}
        {canWrite && <Button sm kind="ghost" icon="x" a11y={wt('rk.del')} onPress={onRemove} />}
      </View>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: { gap: 8, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  head: { flexDirection: 'row', alignItems: 'center' },
  space: { flex: 1 },
  // Beside the label of the first field.
  corner: { position: 'absolute', zIndex: 1, top: 2, right: 4 },
  figures: { flexDirection: 'row', gap: 8 },
  third: { flex: 1 },
});
