import { TAVIKDOC } from './renderer';

// Loaded by web pages, never by the app.

Object.assign(globalThis, { TAVIKDOC });
