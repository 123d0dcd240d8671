import { useState } from 'react';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { Panel } from '@/shell/kit/Panel';
import { Select } from '@/shell/kit/Select';
import { stName } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import type { NcrMulti } from '../records';
import { MoveParts } from './MoveParts';
import { lastStage, rightsOn } from './rules';

type Props = NcrPieceProps & { multi: NcrMulti; ids: number[]; onDone: () => void };

/** What can be done with the selected parts together. */
export function Selected({ record, multi, actions, ids, onDone }: Props) {
  const [stage, setStage] = useState(Math.min(1, lastStage(multi)));
  const [isMoving, setMoving] = useState(false);
  const may = rightsOn(record);

  async function setStages() {
    await actions.change('parts_stage', { ids, stage });
    onDone();
  }

  async function remove() {
    if (!(await confirm(wt('ncr.p_rem_q', { n: ids.length }), '', wt('ncr.p_rem'), true))) return;
    await actions.change('parts_remove', { ids });
    onDone();
  }

  return (
    <Panel compactHeader title={wt('ncr.p_sel', { n: ids.length })} bodyStyle={{ gap: 8 }}>
      <Select value={stage} options={multi.stages.map((each, i) => [i, stName(each)] as const)} onChange={setStage} />
      <Row>
        <Button kind="pri" title={wt('ncr.p_move')} onPress={setStages} />
        {may.edit && <Button title={wt('ncr.mv_btn')} onPress={() => setMoving(true)} />}
        {may.edit && <Button kind="ghost" title={wt('ncr.p_rem')} onPress={remove} />}
      </Row>
      {isMoving && (
        <MoveParts record={record} actions={actions} ids={ids} onDone={onDone} onClose={() => setMoving(false)} />
      )}
    </Panel>
  );
}
