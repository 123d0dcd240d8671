import { useState } from 'react';
import { View } from 'react-native';
import { t } from '@/core/texts';
import { Button, type ButtonKind } from '../Button';
import { Chips } from '../Chips';
import type { Option } from '../choices';
import { Panel } from '../Panel';
import { SegTabs } from '../SegTabs';
import { Tabs } from '../Tabs';

const KINDS: (ButtonKind | undefined)[] = [undefined, 'pri', 'danger', 'ghost', 'ind', 'dark'];

export default function Buttons() {
  const [choice, setChoice] = useState('open');
  const options: Option[] = [
    ['open', t('Kaydet')],
    ['mine', t('Emniyet önlemleri yerinde')],
    ['all', t('Tümü')],
  ];
  return (
    <>
      {KINDS.map(kind => (
        <View key={kind ?? 'plain'} style={row}>
          <Button kind={kind} icon="check" title={t('Kaydet')} />
          <Button kind={kind} title={t('Vazgeç')} disabled />
          <Button kind={kind} title={t('Kaydet')} icon="check" busy />
          <Button kind={kind} sm icon="plus" title={t('Yeni')} />
          <Button kind={kind} icon="x" a11y={t('Kapat')} />
        </View>
      ))}
      <Button icon="next" iconRight title={`${t('Ölçü aletleri kalibrasyonu')} ${t('Emniyet önlemleri yerinde')}`} />
      <Button kind="pri" title={`${t('Ölçü aletleri kalibrasyonu')} ${t('Emniyet önlemleri yerinde')}`} />
      <Button title="Fails" onPress={() => Promise.reject(new Error('The server is out of reach.'))} />
      <Panel title={t('Genel not (isteğe bağlı)')} bodyStyle={{ gap: 14 }}>
        <Tabs
          label="Tabs"
          value={choice}
          onChange={setChoice}
          options={options.map(([value, label], i) => [value, label, i ? i - 1 : undefined])}
        />
        <Tabs tight value={choice} onChange={setChoice} options={options} />
        <SegTabs value={choice} onChange={setChoice} options={options} />
        <SegTabs sm value={choice} onChange={setChoice} options={options} />
        <SegTabs full value={choice} onChange={setChoice} options={options} />
        <Chips value={choice} onChange={setChoice} items={options} />
        <Chips value={['open', 'all']} onChange={setChoice} items={options} dashed />
        <Chips value={choice} onChange={setChoice} items={options} tight />
      </Panel>
    </>
  );
}

const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 } as const;
