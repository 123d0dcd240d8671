import type { PlanFile } from './records';

export const planFileUrl = (pid: number, id: number, isDownload = false) =>
  `/api/planfiles.php?a=file&pid=${pid}&id=${id}${isDownload ? '&dl=1' : ''}`;

/** The newest file says which version is the current one. */
export function splitPlanFiles(files: readonly PlanFile[]) {
  const version = files[0]?.version ?? '';
  return {
    version,
    current: files.filter(file => file.version === version),
    old: files.filter(file => file.version !== version),
  };
}

/** Counts on from the versions there are, past those that are taken. */
export function nextVersion(files: readonly Pick<PlanFile, 'version'>[]) {
  const versions = new Set(files.map(({ version }) => version));
  let next = versions.size + 1;
  while (versions.has(String(next))) next++;
  return String(next);
}

const LARGEST = 25 * 1024 * 1024;

/** Why a file can't be uploaded, as the key of a server text; empty when it can. */
export function planFileError(file: { name: string; size?: number } | null | undefined) {
  if (!file) return 'zp.err.nofile';
  if ((file.size ?? 0) > LARGEST) return 'zp.err.big';
  return /\.(pdf|xlsx|xlsm|xls|csv)$/i.test(file.name) ? '' : 'zp.err.type';
}
