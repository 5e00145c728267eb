// The copy-trading portal: the broker serves it under its own address, but it has its own tokens, its own wording of
// errors and queries of its own kind.
import './bookings'
import './accounts'
import './followers'
import './offers'
import './providers'
import './ratings'
import './subscriptions'
import './tokens'
