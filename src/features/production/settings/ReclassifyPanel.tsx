import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { W, WT } from '@/kit/tables';
import type { ProductType } from '@/steel/records';
import { writeSteel } from '@/steel/save';
import { typeName } from '@/steel/typeList';
import { TrText } from '@/ui/TrText';
import { type ReclassifyPreview, type ReclassifyReply, readReclassifyPreview } from '../records';
import type { Tell } from './notice';

type State = 'busy' | { error: string } | { preview: ReclassifyPreview } | { done: number };

type Props = { pid: number; types: ProductType[]; canEdit: boolean; onApplied: () => Promise<void>; tell: Tell };

/** Lets the server find the type of every position anew. */
export function ReclassifyPanel({ pid, types, canEdit, onApplied, tell }: Props) {
  const [state, setState] = useState<State | null>(null);

  async function preview() {
    setState('busy');
    try {
      const path = `/api.php?action=steel_reclassify_types&pid=${pid}`;
      setState({ preview: readReclassifyPreview(await api(path, { preview: true })) });
    } catch (error) {
      setState({ error: messageOf(error) });
    }
  }

  async function apply() {
    const isSure = await confirm(
      t('Ürün türlerini yeniden sınıflandır'),
      t('Pozların iş türü açıklama metnine göre yeniden belirlenecek. İlerleme ve bağlar korunur. Devam edilsin mi?'),
    );
    if (!isSure) return;
    try {
      const { changed, total } = await writeSteel<ReclassifyReply>(pid, 'steel_reclassify_types', {});
      tell(t('{a} / {b} pozun türü güncellendi', { a: changed, b: total }));
      setState({ done: changed });
    } catch (error) {
      return tell(t('Uygulanamadı: {e}', { e: messageOf(error) }), true);
    }
    await onApplied();
  }

  return (
    <Panel title={t('Ürün Türlerini Yeniden Sınıflandır')} bodyStyle={styles.body}>
      <TrText style={WT.note}>
        {t(
          'İş türü açıklama metninden belirlenir: Gitterrost: Izgara, Handlauf/Geländer: Korkuluk, Träger/Stütze: Çelik. Eski aktarımlarda her şey çelik olarak kaydedilmiş olabilir. İlerleme, grup, aşama ve paket bağları korunur — yalnız tür değişir.',
        )}
      </TrText>
      {canEdit && (
        <View style={styles.buttons}>
          <Button title={t('Önizle')} onPress={preview} />
          <Button title={t('Uygula')} disabled={state === 'busy'} onPress={apply} />
        </View>
      )}
      {state && <Outcome state={state} types={types} />}
    </Panel>
  );
}

function Outcome({ state, types }: { state: State; types: ProductType[] }) {
  if (state === 'busy') return <TrText style={WT.note}>{t('Kontrol ediliyor…')}</TrText>;
  if ('error' in state) {
    return <TrText style={[WT.text, { color: W.red }]}>{t('Hata: {e}', { e: state.error })}</TrText>;
  }
  if ('done' in state) {
    return (
      <TrText style={[WT.text, { color: W.ok }]}>
        {t("{n} poz güncellendi. Çelik Listesi'nde filtre artık çalışır.", { n: state.done })}
      </TrText>
    );
  }
  const { changes, total, counts, sample } = state.preview;
  if (!(changes > 0)) {
    return (
      <TrText style={WT.text}>
        {t('{n} poz kontrol edildi — değişiklik gerekmiyor, türler zaten doğru.', { n: total })}
      </TrText>
    );
  }
  const names = new Map(types.map(type => [type.type_key, typeName(type)]));
  const nameOf = (key: string) => names.get(key) ?? key;
  const afterwards = Object.entries(counts).map(([key, count]) => `${nameOf(key)}: ${count}`);
  return (
    <>
      <TrText style={WT.bodyB}>{t('{a} / {b} pozun türü değişecek.', { a: changes, b: total })}</TrText>
      <TrText style={WT.note}>
        {t('Sonrası')}: {afterwards.join(' · ')}
      </TrText>
      <ScrollTable
        sticky={false}
        variant="setup"
        rows={sample}
        keyOf={(_, place) => place}
        columns={[
          { key: 'pos_no', title: t('Poz'), width: 72 },
          {
            key: 'text',
            title: t('Açıklama'),
            width: 106,
            render: row => (
              <TrText numberOfLines={2} style={WT.text}>
                {row.text.slice(0, 44)}
              </TrText>
            ),
          },
          {
            key: 'from',
            title: t('Eski'),
            width: 88,
            render: row => <TrText style={WT.text}>{nameOf(row.from)}</TrText>,
          },
          { key: 'to', title: t('Yeni'), width: 88, render: row => <TrText style={WT.text}>{nameOf(row.to)}</TrText> },
        ]}
      />
      {changes > 40 && <TrText style={WT.cap}>{t('İlk 40 satır gösteriliyor.')}</TrText>}
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
