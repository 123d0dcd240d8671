import Constants from 'expo-constants';

/** The browser build is always served by the server that it talks to, so that both share the session cookie. */
export const apiBase = window.location.origin;

export const pushProjectId = '';

export const appVersion = `${Constants.expoConfig?.version ?? ''} (web)`;

export const systemVersion = 'web';
