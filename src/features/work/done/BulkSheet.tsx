import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { allSteps, openSteps } from './finishing';
import { PercentButtons } from './PercentButtons';
import type { Setting } from './setting';

type Props = {
  setting: Setting;
  n: number;
  onSave: (step: string, pct: number) => void;
  /** Finishes all steps. */
  onFinish: () => void;
  /** Starts one inspection for all of them. */
  onLot: () => void;
  onShip: () => void;
  isSaving: boolean;
  onClose: () => void;
};

/** One step of all selected parts, or all steps at once. */
export function BulkSheet({ setting, n, onSave, onFinish, onLot, onShip, isSaving, onClose }: Props) {
  const steps = openSteps(setting);
  const [step = '', setStep] = useState(steps[0]?.[0]);
  return (
    <Sheet visible title={wt('hg.bulk_n', { n })} onClose={onClose}>
      <Select label={wt('hg.step')} value={step} options={steps} onChange={setStep} />
      <PercentButtons onPress={pct => onSave(step, pct)} />
      {allSteps(setting).length > 1 && (
        <Button title={wt('hg.step_done', { s: t('Tüm adımlar') })} disabled={isSaving} onPress={onFinish} />
      )}
      {setting.area === 'shop' && setting.can.ship && (
        <Button title={wt('hg.ship_plan')} disabled={isSaving} onPress={onShip} />
      )}
      {setting.can.lot && <Button title={wt('hg.bulk_lot')} disabled={isSaving} onPress={onLot} />}
    </Sheet>
  );
}
