import { wt } from '@/core/server/webDict';
import type { HistoryEntry } from './records';

/** Other summaries say what was done. */
export const actionLabel = ({ action }: HistoryEntry) =>
  action === 'create' || action === 'delete' ? wt(`hist.a_${action}`) : '';

export const historyModuleLabel = (module: string) =>
  wt(`hist.m_${module}`) || (module === 'client' && wt('hist.m_customers')) || module;
