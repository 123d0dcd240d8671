import { f0 } from '@/core/figures';
import { pc, t } from '@/core/texts';
import { Panel } from '@/shell/kit/Panel';
import { NotesPanel } from '../composer/NotesPanel';
import { usePart } from '../view';

export function ProductionTab() {
  const { D } = usePart();
  const { shop } = D.prog;
  return (
    <>
      <Panel
        title={t('Atölye adımları')}
        lead={shop == null ? '' : t('Bölüm tamamlanma: {pct}', { pct: pc(f0(shop)) })}
      />
      <NotesPanel
        at="shop"
        area="shop"
        title={t('Atölye notları ve fotoğrafları')}
        lead={t('Atölyede bu parçada ne oldu — gerekirse fotoğrafla.')}
        notes={D.comments.filter(({ area }) => area === 'shop')}
      />
      <Panel title={t('Atölyede kim ne zaman çalıştı')} />
    </>
  );
}
