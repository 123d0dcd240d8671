import { fmtD, fmtDM, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { UnsavedBar } from '@/kit/UnsavedBar';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { BookedHours, OpenRequests } from './DayFacts';
import { DayHead, DayLinks } from './DayHead';
import { ProductCard } from './ProductCard';
import { useQuantities } from './quantities';
import type { Step } from './useDayDraft';
import { useGoOn } from './useGoOn';

/** The first step of the workshop's day: what was made. */
export function Output({ host }: { host: SeriesHost }) {
  const { data: boot, tell, go, openSheet } = host;
  const { products, days_later } = boot;
  const date = boot.date ?? '';
  const quantities = useQuantities(host);
  const { changed, drop } = quantities;
  const goOn = useGoOn(host);
  const openHours = (d: string) => go('puantaj', { d });

  async function save(next?: Step) {
    if (!(await quantities.save())) return;
    tell(wt('p5.ser.saved_day'));
    if (next) goOn(next);
  }

  return (
    <>
      <DayHead host={host} step="work" />
      {date !== today() && <AlertBox title={wt('p5.ser.past_day', { d: fmtD(date) })} />}
      <DayLinks
        title={wt('p5.ser.later_days')}
        links={days_later.map(day => ({ title: fmtDM(day), open: () => openHours(day) }))}
      />
      {products.map(product => (
        <ProductCard key={product.id} {...{ product, host, quantities }} />
      ))}
      {!products.length && (
        <Panel>
          <EmptyList none={wt('p5.ser.no_products')} noMatch={null} done={null} />
        </Panel>
      )}
      <Panel bodyStyle={{ gap: 10 }}>
        {changed.length ? (
          <>
            <FootBar>
              <UnsavedBar count={changed.length} title={wt('common.save')} save={() => save()} drop={() => drop()} />
            </FootBar>
            <Button icon="next" iconRight title={t('Kaydet, saatlere geç')} onPress={() => save('puantaj')} />
          </>
        ) : (
          <>
            <TrText style={WT.text}>{wt('p5.ser.next_hours', { d: fmtDM(date) })}</TrText>
            <Button kind="pri" icon="next" iconRight title={wt('p5.ser.go_hours')} onPress={() => openHours(date)} />
          </>
        )}
      </Panel>
      <BookedHours host={host} />
      <OpenRequests host={host} />
      <Button icon="plus" title={wt('p5.ser.prod_add')} onPress={() => openSheet({ k: 'prod' })} />
    </>
  );
}
