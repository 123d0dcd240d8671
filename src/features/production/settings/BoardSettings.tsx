import { useEffect, useMemo, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { isYes } from '@/core/figures';
import { mergeRows } from '@/core/mergeRows';
import { messageOf } from '@/core/messageOf';
import { numCheck } from '@/core/numbers';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { preloadXlsx } from '@/platform/xlsx';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { type ProductType, readSteel, type SteelBaseReply } from '@/steel/records';
import { mayRecount } from '@/steel/recount';
import { writeSteel } from '@/steel/save';
import type { StepsReply } from '@/steel/stepRecords';
import { countedIn, editable, inUse, toSave, typeName } from '@/steel/typeList';
import { calc } from '@/steel/types';
import { TrText } from '@/ui/TrText';
import { type Notice, NoticeLine, type Tell } from './notice';
import { ReclassifyPanel } from './ReclassifyPanel';
import { RozuvePanel } from './RozuvePanel';
import { TypesPanel } from './TypesPanel';

type Edited = { types: ProductType[] };

const keyed = (types: ProductType[]) => types.map(type => ({ ...type, key: type.type_key }));

/** Speeds are set on another screen, and others may have added types. */
function mergeTypes(known: ProductType[][], mine: ProductType[], now: ProductType[]) {
  const { value, isClash } = mergeRows(known.map(keyed), keyed(mine), keyed(now));
  return { value: value.map(({ key, ...type }): ProductType => type), isClash };
}

type Loaded = { steel: SteelBaseReply; can: boolean };

async function load(pid: number): Promise<Loaded> {
  const [steel, can] = await Promise.all([
    api(`/api.php?action=steel_get_all&pid=${pid}`, {}).then(readSteel),
    api<StepsReply>(`/api/steps.php?a=get&pid=${pid}`).then(
      reply => isYes(reply.can_write),
      () => false,
    ),
  ]);
  return { steel, can };
}

export default function BoardSettings() {
  const { pid, params } = useHere();
  const dict = useWebDict('gn.');
  const query = useData(() => load(pid), [pid], { focus: true, offline: `board settings|${pid}` });
  const [notice, setNotice] = useState<Notice | null>(null);
  useEffect(preloadXlsx, []);

  const reply = query.data?.steel;
  const saved = useMemo(() => editable(reply?.types), [reply]);
  const { isDirty, newer, edit, drop, saveOver, ...draft } = useDraft<Edited>(`types ${pid}`, { types: saved });
  const { types } = draft.values;
  // Thousands of positions are not added up anew for every letter of a name.
  const sums = useMemo(() => calc(reply ?? {}, types), [reply, countedIn(types)]);

  const tell: Tell = (text, isError) => {
    // The foot of the page makes room for it.
    Keyboard.dismiss();
    setNotice({ text, isError });
  };

  async function refresh() {
    if (isDirty && !(await confirm(t('Sizin girdikleriniz atılsın mı?'), t('Kaydedilmemiş değişiklik var.')))) return;
    // The field that is being typed in shows its own text until it is left.
    Keyboard.dismiss();
    drop();
    await query.refresh();
  }

  async function save() {
    try {
      numCheck(types.map(type => [`${typeName(type)} › ${t('Birim ağırlık')}`, type.kg_per_unit]));
      const isRecounted = countedIn(types) !== countedIn(saved);
      if (reply && isRecounted && !(await mayRecount(reply, toSave(types)))) return;
      let steel = reply;
      await saveOver({
        async look() {
          const data = await query.look();
          steel = data.steel;
          return data;
        },
        read: ({ steel }) => ({ types: editable(steel.types) }),
        merge: { types: mergeTypes },
        send(latest) {
          const sent = toSave(latest.types);
          // Somebody may have given parts a type since it was deleted here.
          const { used } = calc(steel ?? {}, sent);
          const isGone = ({ type_key }: ProductType) => !sent.some(type => type.type_key === type_key);
          const missed = steel?.types?.find(type => isGone(type) && used(type.type_key));
          if (missed) throw new Error(inUse(missed, used(missed.type_key)));
          const write = () => writeSteel<object>(pid, 'steel_save_product_types', { types: sent });
          return query.change(write, now => ({ ...now, steel: { ...now.steel, types: sent } }));
        },
      });
    } catch (error) {
      return tell(t('Kaydedilemedi: {e}', { e: messageOf(error) }), true);
    }
    tell(t('Ürün türleri kaydedildi'));
  }

  return (
    <DataPage
      q={query}
      dict={dict}
      onRefresh={refresh}
      footer={notice && <NoticeLine {...notice} />}
      head={<PageHead title={dict.ready ? wt('gn.board_cfg') || t('Pano ayarları') : ' '} />}
    >
      {data => (
        <>
          <SetupPanel pid={pid} />
          <TypesPanel
            reply={data.steel}
            types={types}
            sums={sums}
            canEdit={data.can}
            isDirty={isDirty}
            newer={newer.types}
            onDrop={drop}
            onChange={next => edit({ types: next })}
            onSave={save}
            tell={tell}
          />
          <ReclassifyPanel pid={pid} types={types} canEdit={data.can} onApplied={query.reload} tell={tell} />
          <RozuvePanel
            pid={pid}
            reply={data.steel}
            isRozuve={sums.iso}
            isSetup={params.rozuve === 'setup'}
            canEdit={data.can}
            look={async () => (await query.look()).steel}
            onSent={query.reload}
            tell={tell}
          />
        </>
      )}
    </DataPage>
  );
}

const SetupPanel = ({ pid }: { pid: number }) => (
  <Panel title={t('Proje kurulumu')} bodyStyle={styles.setup}>
    <TrText style={WT.note}>
      {t(
        'İş kapsamı ve iş adımları, sorumlular, planlanan tarihler, beklenen hızlar (kg/m/m² saat), adam planı ve toplantı düzeni kurulum ekranında düzenlenir.',
      )}
    </TrText>
    <Button
      title={t('Kurulumu düzenle')}
      onPress={() => openHref(`/project_setup.php?pid=${pid}`)}
      style={styles.button}
    />
  </Panel>
);

const styles = StyleSheet.create({
  setup: { gap: 12 },
  button: { alignSelf: 'flex-start' },
});
