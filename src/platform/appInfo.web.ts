import Constants from 'expo-constants';

/** The browser build is always served by the server that it talks to, so that both share the session cookie. */
export const apiBase = window.location.origin;

/** That server answers for the weather service too. */
export const weatherBase = { places: apiBase, forecast: apiBase };

export const pushProjectId = '';

export const appVersion = `${Constants.expoConfig?.version ?? ''} (web)`;

export const systemVersion = 'web';
