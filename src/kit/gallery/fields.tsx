import { useState } from 'react';
import { t } from '@/core/texts';
import { Button } from '../Button';
import { Check } from '../Check';
import type { Option } from '../choices';
import { FilterBar } from '../FilterBar';
import { Panel } from '../Panel';
import { Select } from '../Select';
import { SelectMany } from '../SelectMany';
import { SearchBox, TextField } from '../TextField';

export default function Fields() {
  const [text, setText] = useState('');
  const [isSafe, setSafe] = useState(true);
  const [place, setPlace] = useState<string | null>(null);
  const [areas, setAreas] = useState<string[]>(['hall', 'yard']);
  const places: Option[] = [
    ['hall', 'Halle 3, İstanbul Tuzla'],
    ['yard', 'Lagerplatz Süd hinter der Verzinkerei, Zufahrt nur über die Werksstraße'],
  ];
  return (
    <>
      <FilterBar
        selects={[
          { label: t('Durum'), value: place, options: places, onChange: setPlace, placeholder: t('Tümü') },
          { label: t('Alan'), value: 'yard', options: places, onChange: setPlace },
        ]}
        search={text}
        onSearch={setText}
        placeholder={t('Ara…')}
        right={<Button icon="plus" title={t('Yeni')} />}
        chips={places}
        chipValue="hall"
        onChip={setPlace}
        chipsLabel={t('Durum')}
      />
      <Panel title={t('Sıcak iş izni')} lead={t('Emniyet önlemleri yerinde')} bodyStyle={{ gap: 14 }}>
        <TextField autoFocus label={t('Açıklama')} value={text} onChangeText={setText} placeholder={t('Ara…')} />
        <TextField
          label={t('Açıklama')}
          value="Stützenfuß B-204 nachgeschweißt, Prüfung am Freitag durch Işık Çağlayan"
        />
        <TextField
          label={t('Genel not (isteğe bağlı)')}
          hint={t('ör. 1. sevkiyat — ana taşıyıcı')}
          multiline
          value={'Träger im Lager Süd.\nKran ab 7:00 Uhr.'}
        />
        <SearchBox value={text} onChangeText={setText} placeholder={t('Ara…')} />
        <Select label={t('Durum')} value={place} options={places} onChange={setPlace} placeholder={t('Tümü')} />
        <SelectMany label={t('Bölge')} value={areas} options={places} onChange={setAreas} placeholder={t('Tümü')} />
        <Select label={t('Alan')} value="yard" options={places} onChange={setPlace} hint={t('Tümü')} />
        <Check label={t('Emniyet önlemleri yerinde')} value={isSafe} onChange={setSafe} />
        <Check label={t('Sıcak iş izni')} sub={t('Ölçü aletleri kalibrasyonu')} value={!isSafe} onChange={setSafe} />
        <Check label={t('Sıcak iş izni')} value disabled onChange={setSafe} />
      </Panel>
    </>
  );
}
