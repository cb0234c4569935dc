#import <Cordova/CDVPlugin.h>
#import <WebKit/WebKit.h>

@interface PhoneCookies : CDVPlugin
@end

@implementation PhoneCookies

- (void)clear:(CDVInvokedUrlCommand *)command
{
    NSSet *cookies = [NSSet setWithObject:WKWebsiteDataTypeCookies];
    [WKWebsiteDataStore.defaultDataStore removeDataOfTypes:cookies
                                             modifiedSince:NSDate.distantPast
                                         completionHandler:^{
        [self answer:command with:[CDVPluginResult resultWithStatus:CDVCommandStatus_OK]];
    }];
}

- (void)set:(CDVInvokedUrlCommand *)command
{
    NSURL *address = [NSURL URLWithString:command.arguments[0]];
    NSDictionary *header = @{@"Set-Cookie" : command.arguments[1]};
    NSHTTPCookie *cookie = address ? [NSHTTPCookie cookiesWithResponseHeaderFields:header forURL:address].firstObject : nil;
    if (!cookie) {
        [self answer:command with:[CDVPluginResult resultWithStatus:CDVCommandStatus_ERROR
                                                    messageAsString:@"The web view refused the cookie"]];
        return;
    }
    [WKWebsiteDataStore.defaultDataStore.httpCookieStore setCookie:cookie completionHandler:^{
        [self answer:command with:[CDVPluginResult resultWithStatus:CDVCommandStatus_OK]];
    }];
}

- (void)answer:(CDVInvokedUrlCommand *)command with:(CDVPluginResult *)result
{
    [self.commandDelegate sendPluginResult:result callbackId:command.callbackId];
}

@end
