export const isEnabled = false;
export const download = async () => false;
export const reload = async () => window.location.reload();
