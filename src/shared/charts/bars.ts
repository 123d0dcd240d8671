import type { BarsChartOptions } from './barOptions';
import { columnsRender } from './columns';
import { rowsRender } from './rows';

export const barsRender = (o: BarsChartOptions, width: number) => (o.horizontal ? rowsRender : columnsRender)(o, width);
