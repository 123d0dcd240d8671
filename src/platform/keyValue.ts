import * as SecureStore from 'expo-secure-store';

/** The phone's encrypted key-value store. Everything here may throw; `core/deviceStore` never does. */
export const getNow = (key: string) => SecureStore.getItem(key);
export const get = (key: string) => SecureStore.getItemAsync(key);
export const set = (key: string, value: string) => SecureStore.setItemAsync(key, value);
export const remove = (key: string) => SecureStore.deleteItemAsync(key);
