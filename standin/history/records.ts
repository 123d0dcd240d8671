export type Change = {
  id: number;
  /** "2030-05-03 14:07:00" */
  at: string;
  user: string;
  /** 0 when it belongs to no project. */
  pid: number;
  module: string;
  entity: string;
  entity_id: string;
  action: 'create' | 'update' | 'delete' | 'status';
  summary: string;
  before?: Record<string, unknown>;
  after?: Record<string, unknown>;
};
