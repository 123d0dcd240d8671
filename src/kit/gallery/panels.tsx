import { useState } from 'react';
import { View } from 'react-native';
import { t } from '@/core/texts';
import { Loading } from '@/ui/Loading';
import { Button } from '../Button';
import { EmptyList } from '../EmptyList';
import { Fold, FoldSec } from '../Fold';
import { KpiGrid } from '../KpiGrid';
import { Link } from '../Link';
import { AlertBox, NoteBox } from '../notices';
import { Panel, Sec } from '../Panel';
import { ProgBar, SegLine } from '../ProgBar';
import { Tag } from '../Tag';
import { W } from '../tables';

const TONES = ['dark', 'late', 'prog', 'done', 'soon', 'bad', 'mut', undefined];

export default function Panels() {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <KpiGrid
        items={[
          {
            label: 'Montage-Tonnage',
            main: [
              ['1.284,6', 't'],
              ['62 %', null, false, true],
            ],
            subs: [{ t: 'Plan 1.310 t' }],
          },
          null,
          {
            label: t('Emniyet önlemleri yerinde'),
            bad: true,
            main: [
              ['7', 'h'],
              ['12', 'h'],
            ],
            onPress: () => {},
          },
          {
            label: 'Abnahmen',
            main: [['38']],
            subs: [
              { t: '4 überfällig', bad: true },
              { t: '31 freigegeben', good: true },
            ],
          },
        ]}
      />
      <Panel title={t('Kontroller ve kalite notları')} extra={<Button sm icon="plus" title={t('Yeni')} />}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
          {TONES.map(tone => (
            <Tag key={tone ?? 'none'} tone={tone} text={tone ?? t('Kaydet')} />
          ))}
        </View>
      </Panel>
      <Panel
        flush
        title="Halle 3"
        lead="Stahlbau Königswinter – Erweiterung Verzinkerei"
        compactHeader
        extra={<Tag tone="late" text="KW 19" />}
      >
        <Sec
          title={t('Durum')}
          count={0}
          tag={<Tag tone="soon" text="2 Tage" />}
          right={<Link onPress={() => {}}>{t('Tümü')}</Link>}
        >
          <ProgBar pct={30} cap={60} text="50 %" />
          <ProgBar pct="87.5" behind text="87,5 %" />
          <ProgBar pct={null} />
        </Sec>
        <FoldSec title="Wetter" sum="Sonnig · Bewölkt · 6 °C">
          {null}
        </FoldSec>
        <Sec title={t('Atölye notları ve fotoğrafları')} last>
          <View style={{ flexDirection: 'row', gap: 6 }}>
            {Object.values(W.line).map(color => (
              <SegLine key={color} color={color} />
            ))}
          </View>
        </Sec>
      </Panel>
      <Panel>
        <Fold
          title="Abwesenheit"
          sub="06.05.–10.05.2030 → Işık Çağlayan"
          isOpen={isOpen}
          onToggle={() => setOpen(!isOpen)}
        >
          <ProgBar pct={30} text="30 %" />
        </Fold>
      </Panel>
      <Fold boxed title="Dipl.-Ing. Katharina Wiesmüller" isOpen={false} onToggle={() => {}}>
        {null}
      </Fold>
      <AlertBox title={t('İşlem tamamlanamadı')}>
        Die Prüfung von B-204 fehlt noch; ohne sie darf der Träger nicht gehoben werden.
      </AlertBox>
      <NoteBox>{t('Ölçü aletleri kalibrasyonu')}</NoteBox>
      <Panel>
        <Loading />
      </Panel>
      <Panel>
        <EmptyList
          none={t('Henüz parça yok.')}
          noMatch={t('Bu süzgeçle kayıt yok.')}
          done={null}
          hasAny
          onClear={() => {}}
        />
      </Panel>
    </>
  );
}
