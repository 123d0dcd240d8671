import { useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { UnsavedBar } from '@/kit/UnsavedBar';
import { useNews } from '@/kit/useNews';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { loadSetup, saveSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { NewType } from './NewType';
import { readTypes, type SetupTypesRecord, type SpeedSuggestions } from './records';
import {
  AREAS,
  fieldsOf,
  hasSide,
  setupTypesPayload,
  setupTypesSuggest,
  setupTypesTotal,
  type TypeFields,
  typesIn,
  typeTitle,
} from './rules';
import { TypeCard } from './TypeCard';

/** The part types of a project, and how much of each gets done in an hour. */
export default function SetupTypes() {
  const { pid } = useHere();
  return <Types key={pid} pid={pid} />;
}

function Types({ pid }: { pid: number }) {
  const query = useData(() => loadSetup(pid, 'types').then(readTypes), [pid], { focus: true });
  const stored = query.data?.types;
  const record = useMemo(() => fieldsOf(stored ?? []), [stored]);
  const draft = useDraft<TypeFields>(`part types ${pid}`, record, { question: { title: wt('kur.leave') } });
  const { values, newer, edit, drop, saveOver } = draft;
  // He may go on typing while speeds are looked up.
  const typed = useRef(values);
  typed.current = values;
  const [news, tell] = useNews();
  const [suggest, setSuggest] = useState<SpeedSuggestions>({});
  const [isAdding, setAdding] = useState(false);

  const changed = Object.keys(values).filter(field => values[field] !== record[field]);

  async function proposeSpeeds({ types, scope }: SetupTypesRecord) {
    const { suggest: found = {} } = await loadSetup<SetupTypesRecord>(pid, 'types&sug=1');
    setSuggest(found);
    const filled = setupTypesSuggest(typesIn(typed.current, types), found, scope);
    edit(filled);
    const n = Object.keys(filled).length;
    tell(wt(n ? 'kur.ty.sug_used' : 'kur.ty.sug_none', { n }));
  }

  async function save() {
    const { types: known = [], scope = 'full' } = query.data ?? {};
    const types = typesIn(values, known);
    if (types.some(({ tr }) => !tr.trim())) throw new Error(wt('kur.err.type_name'));
    const speeds = types.flatMap(type =>
      AREAS.filter(area => hasSide(type, area, scope)).map(
        area => [`${typeTitle(type)} › ${wt(`kur.ty.sp_${area}`)}`, String(type[area])] as const,
      ),
    );
    numCheck(speeds, amountParse);
    const sameSpeed = mergeAs<string | number>(typed => amountParse(String(typed)));
    await saveOver({
      look: query.look,
      read: now => fieldsOf(now.types),
      merge: Object.fromEntries(types.flatMap(({ key }) => AREAS.map(area => [`${area} ${key}`, sameSpeed]))),
      send: (fields, _, now) =>
        query.change(
          () =>
            saveSetup<SetupTypesRecord>(pid, 'types_save', setupTypesPayload(typesIn(fields, now.types))).then(
              readTypes,
            ),
          'reply',
        ),
    });
    tell(wt('kur.saved'));
  }

  return (
    <>
      <SetupPage
        pid={pid}
        step="types"
        q={query}
        mayEdit={({ can }) => can}
        footer={
          changed.length > 0 && <UnsavedBar count={changed.length} title={wt('kur.save')} save={save} drop={drop} />
        }
      >
        {data => {
          const { scope, can } = data;
          const types = typesIn(values, data.types);
          const total = setupTypesTotal(types, scope);
          return (
            <>
              <TrText style={WT.note}>{wt('kur.ty.lead')}</TrText>
              {can && (
                <Row>
                  <Button title={wt('kur.ty.sug_btn')} onPress={() => proposeSpeeds(data)} />
                  <Button icon="plus" title={wt('kur.ty.add')} onPress={() => setAdding(true)} />
                </Row>
              )}
              {types.map(type => (
                <TypeCard
                  key={type.key}
                  pid={pid}
                  type={type}
                  scope={scope}
                  total={total.kg}
                  suggest={suggest}
                  mayEdit={can}
                  newer={newer}
                  edit={edit}
                  drop={drop}
                />
              ))}
              <Panel title={wt('kur.total')}>
                <FactList>
                  <Fact half label={wt('kur.ty.kg')} value={`${numberText(total.kg)} kg`} />
                  <Fact
                    half
                    label={wt('kur.ty.plan')}
                    value={`${numberText(total.shop)} / ${numberText(total.site)} ${wt('kur.hr')}`}
                  />
                </FactList>
              </Panel>
              <TrText style={WT.cap}>{wt('kur.ty.hint')}</TrText>
              {isAdding && (
                <NewType
                  pid={pid}
                  query={query}
                  onAdded={() => tell(wt('kur.saved'))}
                  onClose={() => setAdding(false)}
                />
              )}
            </>
          );
        }}
      </SetupPage>
      {news}
    </>
  );
}
