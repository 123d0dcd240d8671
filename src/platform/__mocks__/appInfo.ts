export const apiBase = 'https://tavik.example';
export const weatherBase = { places: 'https://places.example', forecast: 'https://weather.example' };
export const pushProjectId = 'project-of-the-push-service';
export const appVersion = '1.0.0 (1)';
export const systemVersion = 'android 34';
