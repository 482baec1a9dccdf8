import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, type PropsWithChildren, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoveredContext, concealed, unreachable, useFocusReturn } from '@/platform/views';

/** Key of the route that an overlay belongs to, for the overlays that its content opens. */
const OwnerContext = createContext<string | undefined>(undefined);

/** Key of the surrounding route. */
export function useOwner(): string | undefined {
  const inherited = useContext(OwnerContext);
  return useContext(NavigationRouteContext)?.key ?? inherited;
}

interface Props {
  owner?: string;
  /** Keeps the content with its state, but invisible and paused. */
  isHidden: boolean;
  /** Whether a dialog above it takes the focus. */
  isCovered?: boolean;
}

/** Fills the screen. */
export function OwnedLayer(props: PropsWithChildren<Props>) {
  const { owner, isHidden, isCovered = false, children } = props;
  useFocusReturn(isCovered);
  return (
    <View {...unreachable(isHidden || isCovered)} style={[styles.layer, isHidden && concealed]}>
      <CoveredContext value={isHidden}>
        <OwnerContext value={owner}>{children}</OwnerContext>
      </CoveredContext>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
