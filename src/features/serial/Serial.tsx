import { useRoute } from '@/shell/nav/route';
import { SeriesPage } from './SeriesPage';
import { SeriesRegister } from './SeriesRegister';

/** What the workshops make for stock: all series, or the one of the link. */
export default function Serial() {
  const { params } = useRoute();
  const sid = Number(params.id) || 0;
  return sid ? <SeriesPage key={sid} sid={sid} params={params} /> : <SeriesRegister isNew={!!params.new} />;
}
