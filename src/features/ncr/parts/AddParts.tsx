import { memo, useDeferredValue, useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { LongRows } from '@/kit/LongRows';
import { Sheet } from '@/kit/Sheet';
import { SearchBox, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { NcrPieceProps } from '../pieces';
import { type NcrUnits, type PartsAdded, readNcrUnits } from '../replies';
import { Heading } from '../sheet/Heading';
import { addUnits } from './addUnits';
import { finder, matchMarks } from './rules';
import { useSelection } from './useSelection';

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
  const { selected, toggle, select } = useSelection<string>();
  const leave = useLeaveGuard(selected.size > 0 || pasted.trim() !== '');

  function find() {
    const { found, missing } = matchMarks(pasted, offered);
    select([...selected, ...found.map(idOf)]);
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
            {!!result && <TrText style={WT.sm}>{result}</TrText>}
            <UnitList units={offered} selected={selected} toggle={toggle} />
          </>
        )}
      </Gate>
    </Sheet>
  );
}

/** More than that are only counted. */
const MOST = 150;

type ListProps = { units: Units; selected: ReadonlySet<string>; toggle: (id: string) => void };

/** Stands still while marks are typed above. */
const UnitList = memo(function UnitList({ units, selected, toggle }: ListProps) {
  const [typed, setTyped] = useState('');
  // A letter typed shows at once, and twenty thousand parts follow.
  const wanted = useDeferredValue(typed);
  const found = useMemo(() => units.filter(finder(wanted)), [units, wanted]);
  const shown = useMemo(() => found.slice(0, MOST), [found]);
  return (
    <>
      <SearchBox placeholder={wt('ncr.p_q')} value={typed} onChangeText={setTyped} />
      <LongRows
        rows={shown}
        draw={unit => (
          <Check
            key={idOf(unit)}
            label={unit.label}
            sub={unit.profile ?? ''}
            value={selected.has(idOf(unit))}
            onChange={() => toggle(idOf(unit))}
          />
        )}
      />
      {found.length > MOST && <TrText style={WT.r}>{wt('ncr.p_more', { n: found.length - MOST })}</TrText>}
    </>
  );
});
