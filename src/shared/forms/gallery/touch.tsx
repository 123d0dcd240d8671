import { useState } from 'react';
import { t } from '@/core/texts';
import type { Option } from '@/shell/kit/choices';
import { Panel } from '@/shell/kit/Panel';
import { TrText } from '@/ui/TrText';
import { Row } from '../team/Row';
import { Button, IconAction } from '../touch/Button';
import { Check } from '../touch/Check';
import { DataTable } from '../touch/DataTable';
import { NumIn } from '../touch/NumIn';
import { SegTabs } from '../touch/SegTabs';
import { Select } from '../touch/Select';
import { Tabs } from '../touch/Tabs';
import { SearchBox, TextField } from '../touch/TextField';
import { WT } from '../touch/tables';

const LONG = 'Stützenfuß B-204 nachgeschweißt, Prüfung am Freitag durch Işık Çağlayan';

export default function Touch() {
  const [choice, setChoice] = useState('yard');
  const [hours, setHours] = useState<number | ''>(7.5);
  const [text, setText] = useState('');
  const options: Option[] = [
    ['open', t('Kaydet')],
    ['yard', 'Lagerplatz Süd hinter der Verzinkerei, Zufahrt nur über die Werksstraße'],
    ['all', t('Tümü')],
  ];
  const choices = { options, value: choice, onChange: setChoice };
  return (
    <>
      <Panel title="Button, Check, NumIn" bodyStyle={{ gap: 14 }}>
        <Row>
          <Button kind="pri" icon="check" title={t('Kaydet')} />
          <Button title={t('Vazgeç')} disabled />
          <Button title={t('Kaydet')} busy />
          <IconAction icon="edit" label={t('Kaydet')} onPress={() => {}} />
        </Row>
        <Button title={LONG} />
        <Check label={LONG} sub={t('Tümü')} value onChange={() => {}} />
        <Row>
          <NumIn value={hours} onChange={setHours} a11y={t('Saat')} />
          <NumIn value="" onChange={setHours} a11y={t('Saat')} />
          <NumIn value={8} onChange={setHours} disabled a11y={t('Saat')} />
        </Row>
      </Panel>
      <Panel title="TextField, Select" bodyStyle={{ gap: 14 }}>
        <TextField label={t('Açıklama')} value={LONG} onChangeText={setText} autoFocus />
        <TextField label={t('Açıklama')} multiline value={`${LONG}\nKran ab 7:00`} hint={t('Tümü')} />
        <SearchBox value={text} onChangeText={setText} placeholder={t('Ara…')} />
        <Select {...choices} label={t('Durum')} />
        <Select {...choices} value={null as never} label={t('Durum')} disabled />
        <Select {...choices} />
      </Panel>
      <Panel title="Tabs" bodyStyle={{ gap: 14 }}>
        <Tabs {...choices} />
        <SegTabs {...choices} />
        <SegTabs {...choices} full />
      </Panel>
      <Panel flush title="DataTable">
        <DataTable
          rows={[{ id: 1 }, { id: 2 }]}
          columns={[
            { key: 'mark', title: 'Position', render: ({ id }) => <TrText style={WT.bodyB}>{`B-${id}`}</TrText> },
            { key: 'name', title: 'Bezeichnung', render: () => <TrText style={WT.sm}>{LONG}</TrText> },
            { key: 'hours', title: 'Stunden', render: () => <NumIn value={8} onChange={setHours} /> },
          ]}
        />
        <DataTable rows={[]} columns={[]} empty="Mit diesem Filter gibt es keine Teile." />
      </Panel>
    </>
  );
}
