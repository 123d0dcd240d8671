// Texts that the given tables lack: each area has a dictionary of its own, and a line for it here.
export * from './areas/account';
export * from './areas/daily';
export * from './areas/dashboard';
export * from './areas/dismantling';
export * from './areas/dossier';
export * from './areas/material';
export * from './areas/ncr';
export * from './areas/parts';
export * from './areas/planning';
export * from './areas/projects';
export * from './areas/punch';
export * from './areas/safety';
export * from './areas/setup';
export * from './areas/shared';
export * from './areas/steel';
export * from './areas/tasks';
export * from './areas/work';
