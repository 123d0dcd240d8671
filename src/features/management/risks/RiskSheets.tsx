import { useState } from 'react';
import type { Dialog, ManagementHost } from '../host';
import { ContractSheet } from './ContractSheet';
import { MeasuresSheet } from './MeasuresSheet';
import { PassedSheet } from './PassedSheet';
import { RulesSheet } from './RulesSheet';

type Props = { host: ManagementHost; sheet: Dialog; onClose: () => void };

/** What lies over the view. It stays, with all that is typed in it, though what it is about is gone after a reload. */
export function RiskSheets({ host, sheet: { k, key = '', of }, onClose }: Props) {
  const [opened] = useState(host.state);
  if (k === 'rules') return <RulesSheet {...{ host, onClose }} />;

  if (k === 'kar') {
    const [contract] = [host.state, opened].flatMap(
      ({ kar }) => kar?.find(({ id }) => Number(id) === Number(key)) ?? [],
    );
    return contract && <ContractSheet {...{ host, contract, of, onClose }} />;
  }
  const risk = host.state.risk ?? opened.risk;
  const warning = risk?.w[key] ?? opened.risk?.w[key];
  if (!risk || !warning) return null;
  const About = k === 'onlem' ? MeasuresSheet : PassedSheet;
  return <About {...{ host, risk, warning, onClose }} />;
}
