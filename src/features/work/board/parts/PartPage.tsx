import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useBackKey } from '@/shell/nav/useBackKey';
import { Explained } from '../Explained';
import type { BoardActions } from '../host';
import type { AwBoard } from '../records';
import type { AwShownPart } from '../rules';
import { PiecePanel } from './PiecePanel';

type Props = {
  pid: number;
  part: AwShownPart;
  can: AwBoard['can'];
  /** Opened by a link from another screen, not from the board. */
  isLinked: boolean;
  q: DataQuery<AwBoard>;
  onRefresh: () => unknown;
  actions: BoardActions;
};

/** A part, piece by piece. It lies over the board. */
export function PartPage({ pid, part, can, isLinked, q, onRefresh, actions }: Props) {
  const { no, name, n, stage, rows } = part;
  const { onPart } = actions;
  useBackKey(isLinked ? undefined : () => onPart(''));

  return (
    <View style={StyleSheet.absoluteFill}>
      <DataPage
        q={q}
        onRefresh={onRefresh}
        head={
          <PageHead
            pid={pid}
            title={dotted(no, name)}
            sub={dotted(stage || wt('hg.no_stage'), wt('hg.n_units', { n }))}
          />
        }
      >
        {() => (
          <>
            <Explained
              text={[wt('hg.aw_part_note'), n > 1 && wt('hg.aw_part_note_n', { n })].filter(Boolean).join(' ')}
            >
              <Button icon="back" title={wt('hg.aw_back')} onPress={() => onPart('')} />
            </Explained>
            <LongRows
              rows={rows}
              gap={12}
              stretch={2}
              draw={piece => <PiecePanel key={piece.k} {...{ part, piece, can, actions }} />}
            />
          </>
        )}
      </DataPage>
    </View>
  );
}
