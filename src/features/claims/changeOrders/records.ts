import { type Figure, reader } from '@/core/data/reader';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import type { Approval, CostHourLine, CostMaterialLine, OrderStatus } from '../model/records';
import { claimsPath } from '../model/request';

/** A drawing revision that a change order refers to. */
export type ChangeOrderRevision = {
  rev: string;
  pos?: string | null;
  txt?: string | null;
  det?: string | null;
  item?: Figure;
};

/** All of a change order: the field `ek` of `a=get&ek=…`. */
export type ChangeOrder = {
  id: number;
  no: string;
  subject: string;
  date?: string | null;
  lang?: string | null;
  /** The extra work whose hours it asks for. */
  sub_no?: string | null;
  text_de?: string | null;
  text_en?: string | null;
  rev: ChangeOrderRevision[];
  hrs: CostHourLine[];
  mat: CostMaterialLine[];
  photos: { f: string; c?: string | null }[];
  status: OrderStatus;
  approved?: Figure;
  sent_on?: string | null;
  decided_on?: string | null;
  st_note?: string | null;
  rev_no?: Figure;
  ordered_by?: string | null;
  impact_days?: Figure;
  impact_text?: string | null;
  created_by?: string | null;
  mgr?: Approval | null;
};

const readOrder = reader<ChangeOrder>({ rev: [], hrs: [], mat: [], photos: [] });

export async function askOrder(pid: number, id: number) {
  const { ek } = await api<{ ek?: ChangeOrder | null }>(`${claimsPath(pid, 'get')}&ek=${id}`);
  if (!ek) throw new Error(t('Bu kayıt artık yok.'));
  return readOrder(ek);
}

/** One like the one that is being saved. */
export type Duplicate = { no: string; title: string; by?: string | null; at?: string | null };

export type OrderPart = { k: string; no: string; name?: string | null; kg?: Figure };
