import { useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { PartPicker } from '@/kit/PartPicker';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { NcrPieceProps } from '../pieces';
import { type NcrUnits, type PartsAdded, readNcrUnits } from '../replies';
import { Heading } from '../sheet/Heading';
import { addUnits } from './addUnits';
import { matchMarks } from './rules';

type Units = NcrUnits['units'];

const idOf = ({ kind, id }: Units[number]) => `${kind}:${id}`;

/** Adds parts of the project, picked from a list or found by a pasted one. */
export function AddParts({ record, actions, onClose }: NcrPieceProps & { onClose: () => void }) {
  const query = useData(async () => readNcrUnits(await actions.ask('units_list')).units);
  const own = record.multi?.parts;
  const offered = useMemo(() => {
    const known = new Set(own?.map(({ kind, uid }) => `${kind}:${uid}`));
    return query.data?.filter(unit => !known.has(idOf(unit))) ?? [];
  }, [query.data, own]);
  const [pasted, setPasted] = useState('');
  const [result, setResult] = useState('');
  const [selected, setSelected] = useState<ReadonlySet<string>>(new Set());
  const leave = useLeaveGuard(selected.size > 0 || pasted.trim() !== '');

  function find() {
    const { found, missing } = matchMarks(pasted, offered);
    setSelected(new Set([...selected, ...found.map(idOf)]));
    const unknown = `${wt('ncr.pst_miss', { n: missing.length })}: ${missing.slice(0, 20).join(', ')}`;
    setResult(dotted(wt('ncr.pst_r', { n: found.length }), missing.length > 0 && unknown));
  }

  async function add() {
    if (!selected.size) throw new Error(wt('ncr.p_none'));
    const units = offered.filter(unit => selected.has(idOf(unit))).map(({ kind, id }) => ({ kind, id }));
    // They are in it when a first try had worked and its answer was lost.
    const reply: Partial<PartsAdded> | undefined = units.length
      ? await addUnits(body => actions.change('parts_add', body), record.code, units)
      : {};
    if (!reply) return;
    onClose();
    const { added: n = 0, moved: m = 0 } = reply;
    await say(n || m ? wt(m ? 'ncr.p_added_mv' : 'ncr.p_added', { n, m }) : t('Seçilen parçalar zaten bu NCR’de.'));
  }

  return (
    <Sheet
      visible
      title={wt('ncr.p_add')}
      sub={record.code}
      onClose={() => leave(onClose)}
      actions={[
        { label: wt('common.cancel'), kind: 'ghost', onPress: onClose },
        { label: dotted(wt('ncr.p_add'), selected.size && String(selected.size)), primary: true, onPress: add },
      ]}
    >
      <Gate q={query}>
        {() => (
          <>
            <Heading>{wt('ncr.pst_h')}</Heading>
            <TextField
              multiline
              accessibilityLabel={wt('ncr.pst_h')}
              hint={wt('ncr.pst_s')}
              autoCapitalize="characters"
              autoCorrect={false}
              value={pasted}
              onChangeText={setPasted}
            />
            <Button title={wt('ncr.pst_go')} onPress={find} />
            {!!result && <TrText style={WT.text}>{result}</TrText>}
            <PartPicker
              parts={offered}
              part={{ idOf, nameOf: ({ label }) => label, subOf: ({ profile }) => profile ?? '' }}
              value={selected}
              onChange={setSelected}
              placeholder={wt('ncr.p_q')}
            />
          </>
        )}
      </Gate>
    </Sheet>
  );
}
