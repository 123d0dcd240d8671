import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { NoteBox } from '@/kit/notices';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwBoard } from '../records';
import type { AwFilter } from '../rules';
import { PieceSheet } from './PieceSheet';
import { StepRow } from './StepRow';
import { StepTabs } from './StepTabs';
import type { Steps } from './useSteps';

type Props = { board: AwBoard; filter: AwFilter; steps: Steps; onPart: (key: string) => void };

/** The pieces by the step that they wait for, to tick off. */
export function StepView({ board, filter, steps, onPart }: Props) {
  const { tab, waiting, chosen, selected, canPass, opened, passing } = steps;
  return (
    <>
      <TrText style={WT.note}>{wt(board.can.step ? 'hg.aws_note' : 'hg.aws_ro')}</TrText>
      <StepTabs steps={board.steps} counts={steps.counts} value={tab} onChange={steps.showTab} />
      {board.lock.includes(tab) && waiting.length > 0 && <NoteBox>{wt('hg.aws_lock')}</NoteBox>}
      {canPass && waiting.length > 0 && (
        <Check label={wt('hg.aws_all')} value={chosen.length === waiting.length} onChange={steps.selectAll} />
      )}
      <View style={styles.list}>
        {waiting.length ? (
          <FirstRows
            first={30}
            rows={waiting}
            draw={(row, place) => (
              <View key={row.id}>
                {(!place || row.stage.code !== waiting[place - 1]?.stage.code) && (
                  <TrText role="heading" style={[WT.h3, styles.stage]}>
                    {row.part.stage || wt('hg.no_stage')}
                  </TrText>
                )}
                <StepRow
                  row={row}
                  isSelected={selected.has(row.id)}
                  onSelect={canPass ? steps.select : undefined}
                  onOpen={steps.open}
                />
              </View>
            )}
          />
        ) : (
          <EmptyList
            none={wt('hg.aws_empty')}
            noMatch={wt('hg.aws_none_q')}
            done={null}
            hasAny={!!(filter.q.trim() || filter.ret)}
          />
        )}
      </View>
      {opened && (
        <PieceSheet
          row={opened}
          board={board}
          isBusy={passing.isSaving}
          onSave={(step, target) => steps.save([opened], step, target)}
          onPart={() => {
            steps.open();
            onPart(opened.part.key);
          }}
          onClose={() => steps.open()}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  list: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.pan },
  stage: { paddingHorizontal: 12, paddingVertical: 8, backgroundColor: W.quiet },
});
