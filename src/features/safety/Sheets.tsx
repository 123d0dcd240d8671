import type { Open, SafetyHost } from './host';
import { IncidentForm } from './incidents/IncidentForm';
import { IncidentSheet } from './incidents/IncidentSheet';
import { QuickReport } from './incidents/QuickReport';
import { Completion } from './trainings/Completion';
import { TrainingForm } from './trainings/TrainingForm';
import { TrainingSheet } from './trainings/TrainingSheet';

type Props = { host: SafetyHost; open: Open; onClose: () => void };

/** Records are as they are by now; what somebody else has deleted stays while it is edited. */
export function Sheets({ host, open, onClose }: Props) {
  const { incidents, trainings } = host.data;
  const common = { host, onClose };
  switch (open.sheet) {
    case 'incident': {
      const incident = incidents.find(({ id }) => id === open.id);
      return incident ? <IncidentSheet {...common} incident={incident} /> : null;
    }
    case 'training': {
      const training = trainings.find(({ id }) => id === open.id);
      return training ? <TrainingSheet {...common} training={training} /> : null;
    }
    case 'quick':
      return <QuickReport {...common} />;
    case 'editIncident':
      return (
        <IncidentForm {...common} incident={incidents.find(({ id }) => id === open.incident?.id) ?? open.incident} />
      );
    case 'complete':
      return <Completion {...common} training={trainings.find(({ id }) => id === open.training.id) ?? open.training} />;
    case 'editTraining': {
      const training = trainings.find(({ id }) => id === open.training?.id) ?? open.training;
      return <TrainingForm {...common} training={training} isPlan={open.isPlan} preset={open.preset} />;
    }
  }
}
