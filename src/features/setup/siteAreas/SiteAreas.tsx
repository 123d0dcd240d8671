import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reader } from '@/core/data/reader';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { loadSetup, saveSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { areaFault } from './names';
import { RenameSheet } from './RenameSheet';
import type { AreaData, SiteArea } from './records';

const readAreas = reader<AreaData>({ areas: [] });

const SUGGESTED = [1, 2, 3, 4, 5, 6].map(n => `kur.konum.sg${n}`);

/** Where on site a part belongs: the named areas of a project. */
export default function SiteAreas() {
  const { pid } = useHere();
  const query = useData(() => loadSetup<AreaData>(pid, 'konum').then(readAreas), [pid], {
    focus: true,
    offline: `areas|${pid}`,
  });
  const { values, edit, save } = useDraft(`new area ${pid}`, { name: '' }, { question: { title: wt('kur.leave') } });
  const [renaming, rename, closeSheet] = usePageSheet<SiteArea>(`area ${pid}`);
  const [fault, setFault] = useState('');
  const [news, tell] = useNews();

  async function send(body: object) {
    const reply = await query.change(
      () => saveSetup<AreaData>(pid, 'konum_save', body).then(readAreas),
      (data, { areas }) => ({ ...data, areas }),
    );
    tell(wt('kur.konum.saved'));
    return reply;
  }

  async function add(areas: SiteArea[]) {
    const name = values.name.trim();
    const found = areaFault(name, areas);
    setFault(found);
    if (!found) await save(() => send({ op: 'add', name }));
  }

  async function remove(area: SiteArea) {
    const { name: y, n } = area;
    const question = wt(n ? 'kur.konum.del_q_n' : 'kur.konum.del_q', { y, n: numberText(n) });
    if (!(await confirm(question, '', wt('common.delete'), true))) return;
    await decide({
      shown: { areas: [area] } as AreaData,
      look: query.look,
      find: ({ areas }) => areas.find(({ name }) => name === y),
      wanted: null,
      send: () => send({ op: 'delete', name: y }),
    });
    forgetSheets<SiteArea>(`area ${pid}`, ({ name }) => name === y);
  }

  return (
    <>
      <SetupPage pid={pid} step="konum" q={query} mayEdit={({ can }) => !!can}>
        {({ areas, can }) => {
          const names = SUGGESTED.map(key => wt(key));
          const missing = names.filter(name => !areaFault(name, areas));
          return (
            <Panel>
              <View style={styles.list}>
                <TrText style={WT.note}>{wt('kur.konum.hint')}</TrText>
                {!areas.length && <TrText style={WT.body}>{wt('kur.konum.empty')}</TrText>}
                {areas.map(area => (
                  <View key={area.name} style={styles.area}>
                    <View style={styles.texts}>
                      <TrText style={WT.bodyB}>{area.name}</TrText>
                      <TrText style={WT.note}>
                        {wt('kur.konum.parts')}: {numberText(area.n)}
                      </TrText>
                    </View>
                    {can && (
                      <Row>
                        <Button sm title={wt('kur.konum.rename')} onPress={() => rename(area)} />
                        <Button
                          sm
                          icon="trash"
                          a11y={`${wt('common.delete')}: ${area.name}`}
                          onPress={() => remove(area)}
                        />
                      </Row>
                    )}
                  </View>
                ))}
                {can && (
                  <>
                    <TextField
                      label={wt('kur.konum.name')}
                      placeholder={wt('kur.konum.ph')}
                      maxLength={120}
                      value={values.name}
                      onChangeText={name => {
                        setFault('');
                        edit({ name });
                      }}
                    />
                    {!!fault && <AlertBox>{fault}</AlertBox>}
                    <Button
                      kind="pri"
                      icon="plus"
                      title={wt('kur.konum.add')}
                      disabled={!values.name.trim()}
                      onPress={() => add(areas)}
                    />
                    {missing.length > 0 && (
                      <View style={styles.suggested}>
                        <Button title={wt('kur.konum.suggest')} onPress={() => send({ op: 'add', names: missing })} />
                        <TrText style={WT.cap}>{missing.join(' · ')}</TrText>
                      </View>
                    )}
                  </>
                )}
              </View>
              {renaming && (
                <RenameSheet pid={pid} area={renaming} look={query.look} onSend={send} onClose={closeSheet} />
              )}
            </Panel>
          );
        }}
      </SetupPage>
      {news}
    </>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12 },
  area: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  texts: { flexGrow: 1, flexShrink: 1, minWidth: 140 },
  suggested: { gap: 4 },
});
