import { type ComponentProps, useDeferredValue, useState } from 'react';
import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { PdfButton } from '@/kit/PdfButton';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { SegTabs } from '@/kit/SegTabs';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { Explained } from './Explained';
import type { AwProject, BoardActions } from './host';
import { Ncrs } from './lists/Ncrs';
import { Reports } from './lists/Reports';
import { PartTable } from './PartTable';
import { exportBoard, printBoard } from './papers/boardOutput';
import type { AwBoard } from './records';
import { NO_FILTER } from './rules';
import { SamplePanel } from './SamplePanel';
import { PassBar } from './steps/PassBar';
import { StepView } from './steps/StepView';
import { useSteps } from './steps/useSteps';
import type { useBoard } from './useBoard';

type Props = {
  pid: number;
  page: ComponentProps<typeof DataPage<AwBoard>>;
  board: AwBoard;
  data: ReturnType<typeof useBoard>;
  project?: AwProject;
  actions: BoardActions;
  tell: (message: string) => void;
};

/** All parts of the project, by the step they wait for or by their stage; below them reports and non-conformances. */
export function BoardView({ pid, page, board, data, project, actions, tell }: Props) {
  const { can, counts } = board;
  const [filter, setFilter] = useState(NO_FILTER);
  const [chosen, setView] = useState<'steps' | 'table'>();
  const view = chosen ?? (can.step ? 'steps' : 'table');
  // The search field answers at once, and thousands of pieces follow.
  const shown = useDeferredValue(filter);
  const steps = useSteps({
    pid,
    board,
    ncrs: data.lists.data?.ncrs.list,
    filter: shown,
    onSaved: actions.onSaved,
  });
  const isPassing = view === 'steps' && steps.canPass && steps.chosen.length > 0;
  const [wanted, setWanted] = useState('');
  const figures = [
    ['hg.aw_c_pos', counts.pos],
    ['hg.res.ok', counts.ok],
    ['hg.res.ret', counts.ret],
    ['hg.aw_c_due', counts.due],
  ] as const;

  return (
    <DataPage {...page} footer={(steps.passing.failed || isPassing) && <PassBar steps={steps} isPassing={isPassing} />}>
      {() => (
        <>
          {can.readonly && <ReadOnlyNote />}
          <Explained text={wt('hg.aw_note')}>
            {can.ncr && <Button title={wt('hg.ncr_report')} onPress={actions.onNcr} />}
            <PdfButton onPress={() => printBoard(board, filter, project)} />
            <Button title={wt('hg.excel')} onPress={() => exportBoard(board, filter)} />
          </Explained>
          {board.sample && <SamplePanel {...{ pid, board, data, tell }} sample={board.sample} />}
          <SegTabs
            full
            value={view}
            onChange={setView}
            options={[
              ['steps', wt('hg.aws_v_steps')],
              ['table', wt('hg.aws_v_table')],
            ]}
          />
          <View>
            <SearchBox
              placeholder={wt('hg.aw_search_pos')}
              value={filter.q}
              onChangeText={q => setFilter(now => ({ ...now, q }))}
            />
            <Check
              label={wt('hg.aw_only_ret')}
              value={filter.ret}
              onChange={ret => setFilter(now => ({ ...now, ret }))}
            />
            <TrText style={WT.note}>
              {dotted(...figures.map(([key, n]) => `${wt(key)}: ${numberText(toNumber(n))}`))}
            </TrText>
          </View>
          {view === 'steps' ? (
            <StepView board={board} filter={shown} steps={steps} onPart={actions.onPart} />
          ) : (
            <PartTable board={board} filter={shown} onPart={actions.onPart} />
          )}
          <Gate q={data.lists}>
            {({ reports, ncrs }) => (
              <>
                <Reports {...{ reports, can, wanted }} onWant={setWanted} onReport={actions.onReport} />
                <Ncrs ncrs={ncrs} parts={data.parts} can={can} actions={actions} />
              </>
            )}
          </Gate>
        </>
      )}
    </DataPage>
  );
}
