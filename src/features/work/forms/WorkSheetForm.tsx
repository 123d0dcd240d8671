import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { LANGS, lang } from '@/core/texts';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { openReport } from '@/shared/report/openReport';
import { Gate } from '@/ui/Gate';
import { workSheet } from '../sheet/workSheet';
import { rememberWorkLanguage, workSheetLanguage } from '../units/prefs';
import { readWorkSheet, type WorkSheetData, type WorkSheetOptions } from './records';

const areasOf = ({ areas }: WorkSheetData) => (areas.length > 1 ? ['both', ...areas] : areas);

/** Prints the open steps on paper, to tick off by hand. */
export function WorkSheetForm({ pid, onClose }: { pid: number; onClose: () => void }) {
  const query = useData(() => api(`/api/work.php?a=sheet&pid=${pid}`).then(readWorkSheet), [pid]);
  const [options, setOptions] = useState<WorkSheetOptions>(() => ({
    lang: workSheetLanguage(lang()),
    area: 'both',
    stage: '',
    done: false,
    pct: false,
  }));
  const change = (next: Partial<WorkSheetOptions>) => setOptions({ ...options, ...next });
  const areaIn = (data: WorkSheetData) => {
    const areas = areasOf(data);
    return areas.find(area => area === options.area) ?? areas[0] ?? '';
  };

  async function print(data: WorkSheetData) {
    const report = workSheet(data, { ...options, area: areaIn(data) });
    if (!report) throw new Error(wt('hg.sheet_none'));
    rememberWorkLanguage(options.lang);
    await openReport(report);
  }

  const { data } = query;
  return (
    <Sheet
      visible
      title={wt('hg.sheet_t')}
      sub={wt('hg.sheet_h')}
      onClose={onClose}
      actions={[data && { label: wt('hg.sheet_go'), icon: 'doc', primary: true, onPress: () => print(data) }]}
    >
      <Gate q={query}>
        {data => (
          <>
            <Select
              label={wt('hg.sheet_lang')}
              value={options.lang}
              options={LANGS}
              onChange={code => change({ lang: code })}
            />
            <Select
              label={wt('hg.sheet_steps')}
              value={areaIn(data)}
              options={areasOf(data).map(area => [area, wt(`hg.sheet_${area}`)] as const)}
              onChange={area => change({ area })}
            />
            <Select
              label={wt('hg.stage')}
              value={options.stage}
              options={[
                ['', wt('hg.all_stages')],
                ...Object.entries(data.stages).map(([code, name]): Option => [code, `${code} ${name ?? ''}`.trim()]),
              ]}
              onChange={stage => change({ stage })}
            />
            <Check label={wt('hg.sheet_done')} value={options.done} onChange={done => change({ done })} />
            <Check label={wt('hg.sheet_pct')} value={options.pct} onChange={pct => change({ pct })} />
          </>
        )}
      </Gate>
    </Sheet>
  );
}
