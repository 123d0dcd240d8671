import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted, shortened, t } from '@/core/texts';
import { Check } from '@/kit/Check';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { NcrPieceProps } from '../pieces';
import { readOpenNcrs } from '../replies';
import { decideParts, useSeen } from './decide';

type Props = NcrPieceProps & { ids: number[]; onDone: () => void; onClose: () => void };

/** Hands parts over to another record. */
export function MoveParts({ record, actions, ids, onDone, onClose }: Props) {
  const query = useData(async () => {
    const { list } = readOpenNcrs(await actions.ask('open_ncrs'));
    return list.filter(({ key }) => key !== record.key);
  });
  const [chosen, setChosen] = useState('');
  const seen = useSeen({ record, actions });

  async function move() {
    const to = query.data?.find(({ key }) => key === chosen);
    if (!to) throw new Error(wt('ncr.mv_pick'));
    const reply = (await decideParts(seen, ids, { key: to.key })) as { moved?: number } | null;
    onDone();
    // A first try may have worked although its answer was lost.
    if (!reply) return say(t('Seçilen parçalar artık bu NCR’de değil.'));
    await say(wt('ncr.mv_ok', { n: reply.moved ?? 0, c: to.code }));
  }

  return (
    <Sheet
      visible
      title={wt('ncr.mv_btn')}
      onClose={onClose}
      actions={[!!query.data?.length && { label: wt('ncr.mv_go'), primary: true, onPress: move }]}
    >
      <Gate q={query}>
        {others =>
          others.length ? (
            <>
              <TrText style={WT.note}>{wt('ncr.mv_s')}</TrText>
              <LongRows
                rows={others}
                draw={({ key, code, label, descr }) => (
                  <Check
                    key={key}
                    label={code}
                    sub={dotted(label, shortened(descr, 160))}
                    value={key === chosen}
                    onChange={() => setChosen(key)}
                  />
                )}
              />
            </>
          ) : (
            <NoteBox>{wt('ncr.mv_none')}</NoteBox>
          )
        }
      </Gate>
    </Sheet>
  );
}
