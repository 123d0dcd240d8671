import { useEffect, useState } from 'react';
import { t } from '@/core/texts';
import { Button } from '../Button';
import { CompactSelect } from '../CompactSelect';
import { Counters } from '../Counters';
import type { Option } from '../choices';
import { Link } from '../Link';
import { NumIn } from '../NumIn';
import { Panel } from '../Panel';
import { PhotoPick } from '../PhotoPick';
import { Row } from '../Row';
import { useFlash } from '../useFlash';

export default function Compact() {
  const [choice, setChoice] = useState('yard');
  const [hours, setHours] = useState<number | ''>(7.5);
  const [banner, show] = useFlash();
  useEffect(() => show(t('Kaydedildi')), []);
  const options: Option[] = [
    ['open', t('Kaydet')],
    ['yard', 'Lagerplatz Süd hinter der Verzinkerei, Zufahrt nur über die Werksstraße'],
    ['all', t('Tümü')],
  ];
  const choices = { options, value: choice, onChange: setChoice };
  return (
    <>
      {banner}
      <Panel title="CompactSelect, NumIn" bodyStyle={{ gap: 14 }}>
        <CompactSelect {...choices} label={t('Durum')} />
        <CompactSelect {...choices} value={null as never} label={t('Durum')} disabled />
        <CompactSelect {...choices} value={null as never} label={t('Durum')} inline />
        <Row>
          <NumIn value={hours} onChange={setHours} a11y={t('Saat')} />
          <NumIn value="" onChange={setHours} a11y={t('Saat')} />
          <NumIn value={8} onChange={setHours} disabled a11y={t('Saat')} />
          <Button title={t('Kaydet')} />
        </Row>
      </Panel>
      <Panel title="Counters, Link" bodyStyle={{ gap: 14 }}>
        <Counters
          value={choice}
          onChange={setChoice}
          items={[
            ['exp', 3, 'überfällig', true],
            ['soon', 0, 'diese Woche', true],
            ['yard', 12, 'warten auf Prüfung'],
            ['all', null, t('Tümü')],
          ]}
        />
        <Link onPress={() => {}}>{t('Tümü')}</Link>
      </Panel>
      <Panel title="PhotoPick" bodyStyle={{ gap: 14 }}>
        <PhotoPick label={t('Açıklama')} hint="Höchstens 6 Fotos" onPicked={() => {}} />
      </Panel>
    </>
  );
}
