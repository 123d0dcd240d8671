import { useEffect, useState } from 'react';
import { t } from '@/core/texts';
import type { Option } from '@/shell/kit/choices';
import { Panel } from '@/shell/kit/Panel';
import { DataPhotos } from '../entry/DataPhotos';
import { Head7 } from '../entry/Head7';
import { Pills } from '../entry/Pills';
import { useFlash } from '../entry/useFlash';
import { Counters } from '../small/Counters';
import { Link } from '../small/Link';
import { PhotoPick } from '../small/PhotoPick';

const PHOTO = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path fill="#8aa" d="M0 0h4v3H0z"/><path fill="#345" d="M0 2h4v1H0zM1 0h.3v3H1z"/></svg>')}`;

export default function Entry() {
  const [choice, setChoice] = useState('mine');
  const [banner, show] = useFlash();
  useEffect(() => show(t('Kaydedildi')), []);
  const options: Option[] = [
    ['mine', t('Kaydet')],
    ['yard', 'Lagerplatz Süd hinter der Verzinkerei, Zufahrt nur über die Werksstraße'],
    ['all', t('Tümü')],
  ];
  const photos = { onAdd: () => {}, onRemove: () => {}, max: 3 };
  return (
    <>
      <Head7
        title={t('Kontroller ve kalite notları')}
        sub="Halle 3"
        right={<Link onPress={() => {}}>{t('Tümü')}</Link>}
      />
      {banner}
      <Panel title="Pills, DataPhotos" bodyStyle={{ gap: 14 }}>
        <Pills options={options} value={choice} onChange={setChoice} />
        <Pills options={options} value={choice} onChange={setChoice} disabled />
        <DataPhotos {...photos} list={[PHOTO]} />
        <DataPhotos {...photos} slots list={['', PHOTO, '']} />
      </Panel>
      <Panel title="Counters, Link, PhotoPick" bodyStyle={{ gap: 14 }}>
        <Counters
          value={choice}
          onChange={setChoice}
          items={[
            ['exp', 3, 'überfällig', true],
            ['soon', 0, 'diese Woche', true],
            ['mine', 12, 'warten auf Prüfung'],
            ['all', null, t('Tümü')],
          ]}
        />
        <Link onPress={() => {}}>{t('Tümü')}</Link>
        <PhotoPick label={t('Açıklama')} onPicked={() => {}} />
        <PhotoPick label={t('Açıklama')} hint="Höchstens 6 Fotos" busy onPicked={() => {}} />
        <PhotoPick disabled onPicked={() => {}} />
      </Panel>
    </>
  );
}
