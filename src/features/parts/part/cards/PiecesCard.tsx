import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { serverText, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { PieceRow } from './PieceRow';
import { PieceSteps } from './PieceSteps';
import { areTracked } from './pieces';
import { usePieces } from './usePieces';

/** Of more pieces than this, the rest shows when asked for. */
const FIRST = 8;

/** How far each piece is, where a part is made several times. */
export function PiecesCard() {
  const { unit, loc } = usePart().data;
  return areTracked(toNumber(unit.qty) || toNumber(loc?.n)) && <Pieces />;
}

function Pieces() {
  const { unit } = usePart().data;
  const { pieces, facts, isSaving, record } = usePieces();
  const [opened, setOpened] = useState(0);
  const [isWhole, setWhole] = useState(false);
  const { data } = pieces;
  const title = serverText('part.pcs_title', 'Adetler');

  if (!data || !facts) {
    return pieces.err ? null : (
      <Panel title={title}>
        <TrText style={WT.note}>{serverText('part.pcs_loading', 'Adetler yükleniyor…')}</TrText>
      </Panel>
    );
  }
  if (!areTracked(data.n)) return null;

  const { numbers, isDone } = facts;
  const shown = isWhole ? numbers : numbers.slice(0, FIRST);
  const editable = unit.cancelled ? [] : data.w_areas;
  const done = serverText('part.pcs_sum', '{d} / {n}', { d: numbers.filter(isDone).length, n: numbers.length });
  return (
    <Panel flush title={title} lead={dotted(done, wt(editable.length ? 'part.pcs_hint' : 'part.pcs_hint_ro'))}>
      {shown.map(piece => (
        <View key={piece}>
          <PieceRow
            name={`${unit.label}-${piece}`}
            piece={piece}
            facts={facts}
            place={data.ship[piece - 1]}
            isOpen={piece === opened}
            onPress={() => setOpened(piece === opened ? 0 : piece)}
          />
          {piece === opened && (
            <PieceSteps
              piece={piece}
              facts={facts}
              editable={editable}
              disabled={isSaving}
              onChange={(step, pct) => record(piece, step, pct)}
            />
          )}
        </View>
      ))}
      {shown.length < numbers.length && (
        <Button
          sm
          title={serverText('part.pcs_all', 'Bütün adetler ({n})', { n: numbers.length })}
          onPress={() => setWhole(true)}
          style={styles.all}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  all: { alignSelf: 'flex-start', marginHorizontal: 16, marginTop: 4, marginBottom: 14 },
});
