import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { UnsavedBar } from '@/kit/UnsavedBar';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { useHere } from '@/shell/nav/route';
import type { ProjectScope } from '@/steel/stepRecords';
import { TrText } from '@/ui/TrText';
import { loadSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { NewType } from './NewType';
import type { SetupTypesRecord, SpeedSuggestions } from './records';
import { setupTypesSuggest, setupTypesTotal } from './rules';
import { TypeCard } from './TypeCard';
import { useTypes } from './useTypes';

/** The part types of a project, and how much of each gets done in an hour. */
export default function SetupTypes() {
  const { pid } = useHere();
  return <Types key={pid} pid={pid} />;
}

function Types({ pid }: { pid: number }) {
  const { draft, query, types, typesNow, changes, count, save } = useTypes(pid);
  const [news, tell] = useNews();
  const [suggest, setSuggest] = useState<SpeedSuggestions>({});
  const [isAdding, openNew, closeNew] = usePageSheet(`new part type ${pid}`);

  async function proposeSpeeds(scope: ProjectScope) {
    const { suggest: found = {} } = await loadSetup<SetupTypesRecord>(pid, 'types&sug=1');
    setSuggest(found);
    const filled = setupTypesSuggest(typesNow(), found, scope);
    draft.edit(filled);
    const n = Object.keys(filled).length;
    tell(wt(n ? 'kur.ty.sug_used' : 'kur.ty.sug_none', { n }));
  }

  async function store() {
    if (await save()) tell(wt('kur.saved'));
  }

  return (
    <>
      <SetupPage
        pid={pid}
        step="types"
        q={query}
        mayEdit={({ can }) => can}
        footer={
          changes > 0 ? (
            <UnsavedBar count={changes} title={wt('kur.save')} save={store} drop={draft.drop} />
          ) : (
            // What the app proposes for a new project is settled by saving it.
            query.data?.can && (
              <Button kind="pri" icon="check" title={wt('kur.save')} onPress={store} style={styles.save} />
            )
          )
        }
      >
        {({ scope, can }) => {
          const total = setupTypesTotal(types, scope);
          return (
            <>
              <TrText style={WT.note}>{wt('kur.ty.lead')}</TrText>
              {can && (
                <Row>
                  <Button title={wt('kur.ty.sug_btn')} onPress={() => proposeSpeeds(scope)} />
                  <Button icon="plus" title={wt('kur.ty.add')} onPress={() => openNew({})} />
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
                  draft={draft}
                  onUnit={unit => count(type.key, unit)}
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
              {isAdding && <NewType pid={pid} query={query} onAdded={() => tell(wt('kur.saved'))} onClose={closeNew} />}
            </>
          );
        }}
      </SetupPage>
      {news}
    </>
  );
}

const styles = StyleSheet.create({ save: { flexGrow: 1 } });
