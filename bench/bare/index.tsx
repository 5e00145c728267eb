// The least that an app of this stack can be: tabs, and a list on the first one.
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { NavigationContainer } from '@react-navigation/native'
import { registerRootComponent } from 'expo'
import { FlatList, Text } from 'react-native'

const Tab = createBottomTabNavigator()
const rows = Array.from({ length: 30 }, (_, i) => `Row ${i + 1}`)
const List = () => <FlatList data={rows} renderItem={({ item }) => <Text>{item}</Text>} />
const Other = () => <Text>Other</Text>

registerRootComponent(() => (
  <NavigationContainer>
    <Tab.Navigator>
      <Tab.Screen name="List" component={List} />
      <Tab.Screen name="Other" component={Other} />
    </Tab.Navigator>
  </NavigationContainer>
))
