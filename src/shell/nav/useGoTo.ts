import { type Href, router, useNavigationContainerRef } from 'expo-router';

type State = { routes: { name: string; state?: State }[] } | undefined;

const stackOf = (state: State): string[] =>
  state?.routes.flatMap(route => (route.state ? stackOf(route.state) : [route.name])) ?? [];

/** Goes to one of the main screens: back to it when it lies below this one, else forward. */
export function useGoTo() {
  const navigation = useNavigationContainerRef();
  return (path: string) => {
    const isBelow = stackOf(navigation.getRootState() as State).includes(path.slice(1) || 'index');
    if (isBelow) router.dismissTo(path as Href);
    else router.push(path as Href);
  };
}
