import type { TaskMember } from './records';

/** "Okan Şimşek — abwesend bis 12.01." */
export const nameWithAbsence = ({ name, away }: Pick<TaskMember, 'name' | 'away'>) =>
  away ? `${name} — ${away}` : name;
