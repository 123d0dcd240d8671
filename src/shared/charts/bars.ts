import type { BarsChartOptions } from './barOptions';
import { type ColumnsPlot, columnsRender } from './columns';
import type { Drawing } from './drawing';
import { type RowsPlot, rowsRender } from './rows';

export type BarsPlot = ColumnsPlot | RowsPlot;

export const barsRender = (o: BarsChartOptions, width: number): Drawing<BarsPlot> =>
  o.horizontal ? rowsRender(o, width) : columnsRender(o, width);
