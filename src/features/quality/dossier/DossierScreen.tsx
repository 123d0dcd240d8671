import type { ComponentType } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import type { DossierParams } from './model/cover';
import { type DossierData, useDossier } from './useDossier';

type Asked = { pid: number; params: DossierParams };

export type DossierView = Asked & { data: DossierData; query: DataQuery<DossierData> };

type Props = { View: ComponentType<DossierView> };

/** A screen of the dossier. Another project or another link begins it afresh. */
export function DossierScreen({ View }: Props) {
  const { pid, params } = useHere();
  return <Loaded key={JSON.stringify([pid, params])} pid={pid} params={params} View={View} />;
}

function Loaded({ View, ...asked }: Props & Asked) {
  const { dict, query } = useDossier(asked.pid);
  const { data } = query;
  if (dict.ready && data) return <View {...asked} data={data} query={query} />;
  return <DataPage head={<PageHead pid={asked.pid} title={wt('kp.dossier') || ' '} />} q={query} dict={dict} />;
}
