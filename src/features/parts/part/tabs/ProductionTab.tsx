import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { NotesPanel } from '../composer/NotesPanel';
import { usePart } from '../host';
import { Told } from '../kit';
import { ShipRow } from './ShipRow';
import { StepList } from './StepList';
import { WorkPanel } from './WorkPanel';
import { isShipping } from './words';

export function ProductionTab() {
  const { data: detail, derived } = usePart();
  const { shop } = detail.prog;
  const coatings = detail.ship.filter(list => !isShipping(list));
  const notes = detail.comments.filter(({ area }) => area === 'shop');
  return (
    <>
      <Panel
        title={t('Atölye adımları')}
        lead={shop == null ? '' : t('Bölüm tamamlanma: {pct}', { pct: percentText(shop) })}
      >
        <StepList hasPhases steps={derived.shop} />
      </Panel>
      <Told n={notes.length}>
        <NotesPanel
          at="shop"
          area="shop"
          title={t('Atölye notları ve fotoğrafları')}
          lead={t('Atölyede bu parçada ne oldu — gerekirse fotoğrafla.')}
          notes={notes}
        />
      </Told>
      {coatings.length > 0 && (
        <Panel flush title={t('Kaplamaya gönderim')}>
          {coatings.map((list, i) => (
            <ShipRow key={list.id} list={list} first={!i} />
          ))}
        </Panel>
      )}
      <WorkPanel area="shop" title={t('Atölyede kim ne zaman çalıştı')} />
    </>
  );
}
