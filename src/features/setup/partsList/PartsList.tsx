import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { push } from '@/shell/links/go';
import { useHere } from '@/shell/nav/route';
import { askCan } from '@/steel/packRights';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { loadSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { NewType } from '../partTypes/NewType';
import { readTypes } from '../partTypes/records';
import { LineCard } from './LineCard';
import { Overview } from './Overview';
import { readBom, readBomSetup } from './records';
import { isFilled, mayWrite } from './rules';
import { SavedLines } from './SavedLines';
import { type BomData, useEntry } from './useEntry';

/** The parts list of a project: how it stands, and lines that are typed by hand. */
export default function PartsList() {
  const { pid } = useHere();
  return <Lines key={pid} pid={pid} />;
}

async function load(pid: number): Promise<BomData> {
  const [setup, bom] = await Promise.all([loadSetup(pid), loadSetup(pid, 'bom_rows')]);
  return { setup: readBomSetup(setup), bom: readBom(bom), since: [] };
}

function Lines({ pid }: { pid: number }) {
  const query = useData(() => load(pid), [pid], { focus: true, offline: `parts list|${pid}` });
  // Whoever was let into the setup alone types lines, but imports no list.
  const { data: rights } = useData(() => askCan(pid), [pid], { offline: `parts list can|${pid}` });
  const [news, tell] = useNews();
  const { rows, isSaving, added, add, change, remove, save, close, takeType } = useEntry(pid, query, tell);
  /** The line that is to get a new part type. */
  const [typeFor, openType, closeType] = usePageSheet<{ row: string }>(`part type for a line ${pid}`);

  return (
    <>
      <SetupPage pid={pid} step="bom" q={query} mayEdit={({ setup, bom }) => mayWrite(setup, bom)}>
        {data => {
          const { setup, bom } = data;
          const canWrite = mayWrite(setup, bom);
          const isLocked = !canWrite || isSaving;
          const refused = rows.filter(({ err }) => err).length;
          return (
            <>
              <Overview
                pid={pid}
                data={data}
                canWrite={canWrite}
                canImport={canWrite && (!rights || !!rights.any)}
                isSaving={isSaving}
                isTyping={rows.length > 0}
                onOpen={() => push({ pathname: '/material', params: { pid } })}
                onType={() => add(bom)}
              />
              {rows.map(row => (
                <LineCard
                  key={row.key}
                  row={row}
                  bom={bom}
                  disabled={isLocked}
                  isNew={row.key === added}
                  onChange={fields => change(row.key, fields)}
                  onNewType={setup.perm.types === 'w' ? () => openType({ row: row.key }) : undefined}
                  onNext={() => save(data, row)}
                  onRemove={() => remove(row.key)}
                />
              ))}
              {rows.length > 0 && (
                <View style={styles.deeds}>
                  {refused > 0 && <AlertBox>{wt('kur.bom.err_n', { n: refused })}</AlertBox>}
                  {rows.some(isFilled) && <TrText style={WT.text}>{wt('kur.st.unsaved')}</TrText>}
                  <Row>
                    <Button icon="plus" title={wt('kur.bom.add')} disabled={isLocked} onPress={() => add(bom)} />
                    <Button kind="ghost" title={wt('kur.close')} disabled={isSaving} onPress={close} />
                  </Row>
                  <FootBar>
                    <Button
                      kind="pri"
                      icon="check"
                      title={wt('kur.save')}
                      disabled={isLocked}
                      onPress={() => save(data)}
                      style={styles.save}
                    />
                  </FootBar>
                  <TrText style={WT.cap}>{wt('kur.bom.grid_h')}</TrText>
                </View>
              )}
              {bom.rows.length > 0 && <SavedLines bom={bom} />}
              {typeFor && (
                <TypeSheet pid={pid} onAdded={type => type && takeType(typeFor.row, type, data)} onClose={closeType} />
              )}
            </>
          );
        }}
      </SetupPage>
      {news}
    </>
  );
}

function TypeSheet(props: Omit<Parameters<typeof NewType>[0], 'query'>) {
  const query = useData(() => loadSetup(props.pid, 'types').then(readTypes), [props.pid]);
  return <NewType {...props} query={query} />;
}

const styles = StyleSheet.create({ deeds: { gap: 8 }, save: { flexGrow: 1 } });
