import { useState } from 'react';
import { View } from 'react-native';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { CoSeg } from '@/shared/rich/CoSeg';
import { kbarItems } from '@/shared/rich/kbarItems';
import { LinkList } from '@/shared/rich/LinkList';
import { RiskTag } from '@/shared/rich/RiskTag';
import type { CoCode } from '@/shared/rich/records';

export default function RichPage() {
  const [co, setCo] = useState<CoCode>('');
  return (
    <View style={{ gap: 12, padding: 12 }}>
      <KpiGrid
        items={kbarItems([
          { label: 'Fertiger Stahlbau', v: '150 <small>t</small>', sub: 'von 229 t', href: '/projects.php' },
          { label: 'Versandsperren durch NCR', v: '3', bad: true },
        ])}
      />
      <Panel title="LinkList">
        <LinkList
          rows={[
            { title: 'Überfällige Prüfungen', sub: '2417 · Logistikzentrum Regensburg – Halle 3', badge: 2, bad: true },
            { title: 'Anforderungen ohne Angebot', badge: 0, ctx: 'Einkauf' },
            { title: 'Auftragsbestätigung des Lieferanten überfällig', right: <RiskTag chip={['late', '3 Tage']} /> },
          ]}
        />
      </Panel>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
        {['bad', 'soon', 'done', 'mut', 'late', 'other'].map(tone => (
          <RiskTag key={tone} chip={[tone, tone]} />
        ))}
      </View>
      <CoSeg value={co} onChange={setCo} allLabel="Gesamt" />
    </View>
  );
}
